import { createContext, useContext } from 'react';
import type { Camera, EdgePadding, MapHandle, Place } from './types';

/** Holds what was asked last until the map is there. */
export abstract class MapControls<Map> implements MapHandle {
  protected map?: Map;
  private waiting?: (map: Map) => void;

  protected move(action: (map: Map) => void) {
    if (this.map) action(this.map);
    else this.waiting = action;
  }

  setMap(map?: Map) {
    this.map = map;
    if (map) this.waiting?.(map);
    this.waiting = undefined;
  }

  abstract animateCamera(camera: Partial<Camera>, duration: number): void;
  abstract getCamera(): Promise<Camera | undefined>;
  abstract fitToCoordinates(places: Place[], edgePadding: EdgePadding): void;
  abstract degreesPerPoint(): number;
}

export const MapContext = createContext<MapHandle | null>(null);
/** The map that a component is drawn on. */
export const useMap = () => useContext(MapContext);
