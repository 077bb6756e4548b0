import { useEffect, useRef } from 'react';
import { TruckTrackMarker } from '#/components/icons/Icons';
import { useMap } from '#/platform/map/MapControls';
import { MapMarker } from '#/platform/map/MapMarker';
import type { MarkerHandle } from '#/platform/map/types';
import type { GpsMarker } from './GpsMarker';

export const GpsMarkerView = ({ truck }: { truck: GpsMarker }) => {
  const marker = useRef<MarkerHandle>(null);
  const map = useMap();
  useEffect(() => {
    if (marker.current && map) truck.drawOn({ marker: marker.current, map });
    return () => truck.drawOn(undefined);
  }, [truck, map]);
  return (
    <MapMarker ref={marker} coordinate={truck.place} heading={truck.heading} flat zIndex={1}>
      <TruckTrackMarker />
    </MapMarker>
  );
};
