import { memo } from 'react';
import { MapMarker } from '#/platform/map/MapMarker';
import type { Place } from '#/platform/map/types';
import type { GpsTruckMarker } from './records';
import { GpsTruckCallout, GpsTruckDot } from './TruckCallout';

/** So many callouts can be read though some of them touch; more are a heap. */
const few = 30;
/** What a callout covers, in points. */
const covers = { width: 170, height: 80 };

/**
 * Those whose callouts cover no other truck, where a point of the screen covers so many degrees of
 * longitude.
 */
export const withRoom = <At extends Place>(trucks: At[], degreesPerPoint: number): At[] => {
  const points = trucks.map(({ latitude, longitude }) => ({
    x: longitude / degreesPerPoint,
    y: latitude / degreesPerPoint / Math.cos((latitude * Math.PI) / 180),
  }));
  return trucks.filter((_, place) => {
    const { x, y } = points[place];
    return points.every(
      (other, at) =>
        at === place ||
        Math.abs(other.x - x) > covers.width ||
        Math.abs(other.y - y) > covers.height,
    );
  });
};

interface MarkerProps {
  truck: GpsTruckMarker;
  isDot: boolean;
  hint?: string;
  onPress: (truck: GpsTruckMarker) => void;
}

const TruckMarker = memo(({ truck, isDot, hint, onPress }: MarkerProps) => (
  <MapMarker
    coordinate={truck}
    flat={isDot}
    // A callout stands above its place, so what is further south must not lie below it.
    zIndex={isDot ? 0 : Math.round((90 - truck.latitude) * 1000)}
    onPress={() => onPress(truck)}
    accessibilityLabel={truck.truck_no}
  >
    {isDot ? <GpsTruckDot status={truck.status} /> : <GpsTruckCallout truck={truck} hint={hint} />}
  </MapMarker>
));

/** The trucks of a map: of many, those without room are dots until somebody comes nearer. */
export const TruckMarkers = ({
  trucks,
  degreesPerPoint,
  ...marker
}: Pick<MarkerProps, 'hint' | 'onPress'> & {
  trucks: GpsTruckMarker[];
  /** 0 while the map is not there */
  degreesPerPoint: number;
}) => {
  const isCrowd = trucks.length > few;
  const named = new Set(isCrowd && degreesPerPoint ? withRoom(trucks, degreesPerPoint) : []);
  return trucks.map((truck) => {
    const isDot = isCrowd && !named.has(truck);
    // A phone draws a marker only once, so one that looks different is another one.
    const key = [truck.truck_id, truck.status, isDot].join();
    return <TruckMarker key={key} truck={truck} isDot={isDot} {...marker} />;
  });
};
