import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
// @ts-expect-error It brings no types along.
import { createPortal, flushSync } from 'react-dom';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { BrowserMap, type Ground, GroundContext, HasStyle, limitsOf } from './BrowserMap';
import { type Library, loadLibrary, loadStyle } from './library';
import { MapContext, useControls } from './MapControls';
import { MarkerLayer } from './MarkerLayer';
import type { MapViewProps } from './types';

/** What the library's errors tell beyond their type. */
interface LostLand {
  sourceId?: string;
  tile?: Library.Tile;
}

const longestWait = 500;
/** To open a map takes a cheap phone half a second, in which nothing else could be drawn. */
const idle = () =>
  new Promise<unknown>((resolve) => {
    // Safari doesn't know it.
    if ('requestIdleCallback' in window) requestIdleCallback(resolve, { timeout: longestWait });
    else setTimeout(resolve);
  });

export const MapView = (props: MapViewProps) => {
  const { mapType = 'standard', showsTraffic = false, pitchEnabled = true } = props;
  const area = useRef<HTMLDivElement>(null);
  const controls = useControls(() => new BrowserMap(), props);
  const [ground, setGround] = useState<Ground>();
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [attempt, tryAgain] = useReducer((count: number) => count + 1, 0);

  const laidOut = useEffectEvent(() => props.onLayout?.());
  const pressed = useEffectEvent(() => props.onPress?.());
  const moves = useEffectEvent(() => props.onGesture?.());
  const rests = useEffectEvent((isGesture: boolean) =>
    props.onRegionChange?.(controls.region(), isGesture),
  );
  const change = useEffectEvent((to: 'ready' | 'failed') => {
    setState(to);
    laidOut();
  });

  const isEmpty = useEffectEvent(() => !props.children);
  const load = useEffectEvent(() => Promise.all([loadLibrary(), loadStyle(mapType, showsTraffic)]));
  const create = useEffectEvent((library: typeof Library) => {
    const map = new library.Map({
      container: area.current as HTMLElement,
      ...limitsOf(props),
      touchPitch: pitchEnabled,
      pitchWithRotate: pitchEnabled,
      // Names that fade in would have the map drawn for a while after each step of a truck.
      fadeDuration: 0,
      attributionControl: { compact: true },
      // To check a style takes as long as to load it, and where a trifle is wrong there would be no map.
      validateStyle: false,
    });
    map.setPadding({ top: 0, right: 0, left: 0, bottom: props.coveredBelow ?? 0 });
    map.on('resize', () => laidOut());
    map.on('click', () => pressed());
    map.on('movestart', ({ originalEvent }) => originalEvent && moves());
    map.on('moveend', ({ originalEvent }) => rests(!!originalEvent));
    map.on('error', ({ error, sourceId = '', tile }: Library.ErrorEvent & LostLand) => {
      console.error(error);
      if (tile) lost.current.set(sourceId, [...(lost.current.get(sourceId) ?? []), tile]);
    });
    map.once('style.load', () => change('ready'));
    // The markers come with the map's first frame, and stand where they stay.
    flushSync(() => {
      controls.open(map);
      setGround({ map, layer: new MarkerLayer(map) });
    });
  });

  const lost = useRef(new Map<string, Library.Tile[]>());
  /** By itself the map asks for lost land again only after it has been out of sight. */
  const findLost = useEffectEvent(async () => {
    // The file that reads what is drawn comes last, and may have been lost.
    await (await loadLibrary()).getGlobalDispatcher().ensureWorkers();
    for (const [source, tiles] of lost.current) {
      const type = controls.map?.getSource(source)?.type;
      // Vectors come only when they are named, and a picture that is named would be drawn before it is there.
      const named = type === 'vector' ? tiles.map(({ tileID }) => tileID.canonical) : undefined;
      if (type) controls.map?.refreshTiles(source, named);
    }
    lost.current.clear();
  });

  useEffect(() => {
    let isOpen = true;
    const open = async () => {
      if (controls.map) return findLost();
      try {
        const [library] = await load();
        // Where there is nothing to be seen on it yet, the rest of the page comes first.
        if (isEmpty()) await idle();
        if (isOpen) create(library);
      } catch (error) {
        console.warn(`The map could not be loaded at attempt ${attempt + 1}:`, error);
        if (isOpen) change('failed');
      }
    };
    void open();
    return () => {
      isOpen = false;
    };
  }, [controls, attempt]);

  useEffect(() => {
    window.addEventListener('online', tryAgain);
    return () => window.removeEventListener('online', tryAgain);
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: what was lost is asked for again
  useEffect(() => {
    if (!ground) return;
    let isWanted = true;
    loadStyle(mapType, showsTraffic).then(
      (style) => isWanted && controls.setStyle(style),
      () => undefined,
    );
    return () => {
      isWanted = false;
    };
  }, [controls, ground, mapType, showsTraffic, attempt]);

  return (
    <View style={styles.map}>
      <div ref={area} style={{ position: 'absolute', inset: 0 }} />
      {ground &&
        createPortal(
          <GroundContext value={ground}>
            <HasStyle value={state === 'ready'}>
              <MapContext value={controls}>{props.children}</MapContext>
            </HasStyle>
          </GroundContext>,
          ground.layer.element,
        )}
      {state === 'failed' && props.unavailable}
      {state === 'loading' && !ground && props.loadingEnabled && (
        <ActivityIndicator style={styles.loading} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  map: { flex: 1, backgroundColor: '#E9EAEE', overflow: 'hidden' },
  loading: StyleSheet.absoluteFill,
});
