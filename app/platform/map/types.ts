import type { ReactNode, Ref } from 'react';

export interface Place {
  latitude: number;
  longitude: number;
}
export interface Region extends Place {
  latitudeDelta: number;
  longitudeDelta: number;
}
export interface Camera {
  center: Place;
  /** doubles the scale with each level; 13 shows a town, 19 a house */
  zoom: number;
  heading?: number;
  pitch?: number;
}
export interface EdgePadding {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

/** What is asked of a map that is still loading happens when it is there. */
export interface MapHandle {
  animateCamera(camera: Partial<Camera>, duration: number): void;
  /** nothing while there is no map */
  getCamera(): Promise<Camera | undefined>;
  fitToCoordinates(places: Place[], edgePadding: EdgePadding): void;
  /** How many degrees of longitude one point of the screen covers; 0 while there is no map. */
  degreesPerPoint(): number;
}

export interface MapViewProps {
  ref?: Ref<MapHandle>;
  /** what the map shows at first, and again whenever this changes */
  region?: Region;
  /** in place of a region */
  initialCamera?: Camera;
  minZoomLevel?: number;
  maxZoomLevel?: number;
  /** 'satellite' has names on it */
  mapType?: 'standard' | 'satellite';
  showsTraffic?: boolean;
  /** whether two fingers may tilt the map; they may always move, turn and zoom it */
  pitchEnabled?: boolean;
  loadingEnabled?: boolean;
  /** how much of the map lies under a sheet: its middle is the middle of the rest */
  coveredBelow?: number;
  /** The map has its size, at first and whenever it gets another. */
  onLayout?: () => void;
  onPress?: () => void;
  /** Fingers begin to move the map. */
  onGesture?: () => void;
  /** The map has come to rest, after a gesture or by itself. */
  onRegionChange?: (region: Region, isGesture: boolean) => void;
  /** stands in place of the map where the phone has none */
  unavailable?: ReactNode;
  children?: ReactNode;
}

export interface MarkerHandle {
  /** Moves the marker without drawing anything anew. */
  place(at: Place, heading: number): void;
}

export interface MapMarkerProps {
  ref?: Ref<MarkerHandle>;
  coordinate: Place;
  /** Lies on the map with its middle at the place, and turns with it; others stand on their feet. */
  flat?: boolean;
  /** where a flat marker points to, in degrees from north */
  heading?: number;
  zIndex?: number;
  /**
   * Whether a phone draws the marker again and again, which costs much; without a word it does so
   * for a moment, and the marker then stays as it is.
   */
  tracksViewChanges?: boolean;
  onPress?: () => void;
  /** what a screen reader says for a marker without words */
  accessibilityLabel?: string;
  children: ReactNode;
}

export interface MapLineProps {
  coordinates: Place[];
  color: string;
  width: number;
}

export interface MapCircleProps {
  center: Place;
  /** in metres */
  radius: number;
  strokeColor: string;
  strokeWidth: number;
  fillColor: string;
}
