import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useReducer,
  useRef,
  useState,
} from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { BrowserMap, type Ground, GroundContext, limitsOf } from './BrowserMap';
import { type Library, loadLibrary, loadStyle } from './library';
import { MapContext } from './MapControls';
import type { MapViewProps, Region } from './types';

export const MapView = ({
  ref,
  region,
  initialCamera,
  minZoomLevel = 1,
  maxZoomLevel = 21,
  mapType = 'standard',
  showsTraffic = false,
  pitchEnabled = true,
  loadingEnabled,
  coveredBelow = 0,
  onLayout,
  onPress,
  onGesture,
  onRegionChange,
  unavailable,
  children,
}: MapViewProps) => {
  const area = useRef<HTMLDivElement>(null);
  const [controls] = useState(() => new BrowserMap());
  const [ground, setGround] = useState<Ground>();
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [attempt, tryAgain] = useReducer((count: number) => count + 1, 0);
  useImperativeHandle(ref, () => controls, [controls]);

  const laidOut = useEffectEvent(() => {
    // A scene that another one covers has no size.
    if (area.current?.clientWidth) onLayout?.();
  });
  const pressed = useEffectEvent(() => onPress?.());
  const moves = useEffectEvent(() => onGesture?.());
  const rests = useEffectEvent((isGesture: boolean) =>
    onRegionChange?.(controls.region(), isGesture),
  );
  const change = useEffectEvent((to: 'ready' | 'failed') => {
    setState(to);
    laidOut();
  });

  const load = useEffectEvent(() => Promise.all([loadLibrary(), loadStyle(mapType, showsTraffic)]));
  const create = useEffectEvent((library: typeof Library) => {
    const map = new library.Map({
      container: area.current as HTMLElement,
      ...limitsOf(minZoomLevel, maxZoomLevel),
      touchPitch: pitchEnabled,
      pitchWithRotate: pitchEnabled,
      attributionControl: { compact: true },
    });
    map.setPadding({ top: 0, right: 0, left: 0, bottom: coveredBelow });
    map.on('resize', () => laidOut());
    map.on('click', () => pressed());
    map.on('movestart', ({ originalEvent }) => originalEvent && moves());
    map.on('moveend', ({ originalEvent }) => rests(!!originalEvent));
    map.once('style.load', () => change('ready'));
    controls.setMap(map);
    setGround({ map, library });
  });

  useEffect(() => {
    let isOpen = true;
    const open = async () => {
      try {
        const [library] = await load();
        if (isOpen) create(library);
      } catch (error) {
        console.warn(`The map could not be loaded at attempt ${attempt + 1}:`, error);
        if (isOpen) change('failed');
      }
    };
    void open();
    return () => {
      isOpen = false;
      controls.close();
    };
  }, [controls, attempt]);

  useEffect(() => {
    if (state !== 'failed') return;
    window.addEventListener('online', tryAgain);
    return () => window.removeEventListener('online', tryAgain);
  }, [state]);

  useEffect(() => {
    let isWanted = !!ground;
    loadStyle(mapType, showsTraffic).then(
      (style) => isWanted && controls.setStyle(style),
      () => undefined,
    );
    return () => {
      isWanted = false;
    };
  }, [controls, ground, mapType, showsTraffic]);

  // By value: screens make the same region anew with each drawing.
  const { latitude, longitude, latitudeDelta, longitudeDelta } = region ?? {};
  useEffect(() => {
    if (latitude === undefined) return;
    controls.showRegion({ latitude, longitude, latitudeDelta, longitudeDelta } as Region);
  }, [controls, latitude, longitude, latitudeDelta, longitudeDelta]);

  const start = useEffectEvent(() => initialCamera && controls.animateCamera(initialCamera, 0));
  useEffect(() => {
    start();
  }, []);

  return (
    <View style={styles.map}>
      <div ref={area} style={{ position: 'absolute', inset: 0 }} />
      {ground && state === 'ready' && (
        <GroundContext value={ground}>
          <MapContext value={controls}>{children}</MapContext>
        </GroundContext>
      )}
      {state === 'failed' && unavailable}
      {state === 'loading' && loadingEnabled && <ActivityIndicator style={styles.loading} />}
    </View>
  );
};

const styles = StyleSheet.create({
  map: { flex: 1, backgroundColor: '#E9EAEE', overflow: 'hidden' },
  loading: StyleSheet.absoluteFill,
});
