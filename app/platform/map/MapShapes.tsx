import { Circle, Polyline } from 'react-native-maps';
import type { MapCircleProps, MapLineProps } from './types';

export const MapLine = ({ coordinates, color, width }: MapLineProps) => (
  <Polyline coordinates={coordinates} strokeColor={color} strokeWidth={width} lineJoin="round" />
);

export const MapCircle = (circle: MapCircleProps) => <Circle {...circle} />;
