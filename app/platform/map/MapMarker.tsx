import { type ComponentRef, useImperativeHandle, useRef } from 'react';
import { Marker } from 'react-native-maps';
import type { MapMarkerProps } from './types';

export const MapMarker = ({ ref, flat, heading = 0, onPress, ...marker }: MapMarkerProps) => {
  const drawn = useRef<ComponentRef<typeof Marker>>(null);
  useImperativeHandle(ref, () => {
    let turnedTo = heading;
    return {
      place(at, heading) {
        drawn.current?.setCoordinates(at);
        if (heading !== turnedTo) drawn.current?.setNativeProps({ rotation: heading });
        turnedTo = heading;
      },
    };
  }, [heading]);
  return (
    <Marker
      {...marker}
      ref={drawn}
      flat={flat}
      rotation={heading}
      anchor={{ x: 0.5, y: flat ? 0.5 : 1 }}
      onPress={() => onPress?.()}
      stopPropagation
    />
  );
};
