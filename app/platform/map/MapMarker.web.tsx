import { useEffect, useImperativeHandle, useState } from 'react';
// @ts-expect-error It brings no types along.
import { createPortal } from 'react-dom';
import { Pressable } from 'react-native';
import { pointOf, useGround } from './BrowserMap';
import type { MapMarkerProps } from './types';

export const MapMarker = ({
  ref,
  coordinate: { latitude, longitude },
  flat,
  heading = 0,
  zIndex,
  onPress,
  accessibilityLabel,
  children,
}: MapMarkerProps) => {
  const { map, library } = useGround();
  const [marker] = useState(() => {
    const alignment = flat ? 'map' : 'viewport';
    return new library.Marker({
      element: document.createElement('div'),
      anchor: flat ? 'center' : 'bottom',
      rotationAlignment: alignment,
      pitchAlignment: alignment,
      subpixelPositioning: flat,
    });
  });
  const element = marker.getElement();
  useImperativeHandle(
    ref,
    () => ({
      place: (at, heading) => marker.setLngLat(pointOf(at)).setRotation(heading),
    }),
    [marker],
  );

  useEffect(() => {
    marker.setLngLat([longitude, latitude]).setRotation(heading);
  }, [marker, longitude, latitude, heading]);
  useEffect(() => {
    marker.addTo(map);
    return () => {
      marker.remove();
    };
  }, [marker, map]);
  const isPressable = !!onPress;
  useEffect(() => {
    // Fingers reach through to the map where there is nothing to press.
    Object.assign(element.style, { zIndex, pointerEvents: isPressable ? 'auto' : 'none' });
  }, [element, zIndex, isPressable]);

  const content = onPress ? (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={(event) => {
        event.stopPropagation();
        onPress();
      }}
    >
      {children}
    </Pressable>
  ) : (
    children
  );
  return createPortal(content, element);
};
