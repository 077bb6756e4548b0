import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useState,
} from 'react';
import type { Camera, EdgePadding, MapHandle, MapViewProps, Place, Region } from './types';

/** Holds what was asked last until the map is there. */
export abstract class MapControls<Map> implements MapHandle {
  map?: Map;
  private waiting?: (map: Map) => void;
  private firstCamera: Partial<Camera> = {};

  protected move(action: (map: Map) => void) {
    if (this.map) action(this.map);
    else this.waiting = action;
  }

  /** Until the map is there, all that was asked of its camera: one thing must not undo the other. */
  protected whole(camera: Partial<Camera>) {
    if (this.map) return camera;
    this.firstCamera = { ...this.firstCamera, ...camera };
    return this.firstCamera;
  }

  open(map: Map) {
    this.map = map;
    this.waiting?.(map);
    this.waiting = undefined;
  }

  close() {
    this.map = undefined;
  }

  abstract animateCamera(camera: Partial<Camera>, duration: number): void;
  abstract getCamera(): Promise<Camera | undefined>;
  abstract fitToCoordinates(places: Place[], edgePadding: EdgePadding): void;
  abstract showRegion(region: Region): void;
  abstract degreesPerPoint(): number;
}

/** Shows what the map is to show at first, and its region again when that changes. */
export const useControls = <Controls extends MapControls<any>>(
  create: () => Controls,
  { ref, initialCamera, region }: MapViewProps,
) => {
  const [controls] = useState(create);
  useImperativeHandle(ref, () => controls, [controls]);
  useEffect(() => () => controls.close(), [controls]);

  const show = useEffectEvent(() => {
    if (region) controls.showRegion(region);
    else if (initialCamera) controls.animateCamera(initialCamera, 0);
  });
  // Screens make the same region anew with each drawing. What they ask for when they open comes after it.
  const { latitude, longitude, latitudeDelta, longitudeDelta } = region ?? {};
  // biome-ignore lint/correctness/useExhaustiveDependencies: the values are those of the region
  useLayoutEffect(show, [latitude, longitude, latitudeDelta, longitudeDelta]);
  return controls;
};

export const MapContext = createContext<MapHandle | null>(null);
/** The map that a component is drawn on. */
export const useMap = () => useContext(MapContext);
