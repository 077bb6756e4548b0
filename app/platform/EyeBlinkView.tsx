import { Directory, File, Paths } from 'expo-file-system';
import { useEffect, useRef } from 'react';
import { Dimensions, PixelRatio, StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { AppEventBus } from './AppEventBus';
import { companionView, sendCommand } from './companionView';

/** Looks for a face, then waits for the blink; or there is no camera to be had. */
export type CameraStage = 'starting' | 'searching' | 'ready' | 'refused' | 'failed';
export interface EyeBlinkProps {
  onStage: (stage: CameraStage) => void;
}

const NativeView = companionView('EyeBlinkView');

const inPixels = (points: number) => Math.round(points) * PixelRatio.get();

const CompanionCamera = () => {
  const view = useRef<any>(null);
  useEffect(function createFragment() {
    sendCommand(view.current, 'create');
  }, []);
  const { width, height } = Dimensions.get('window');
  return (
    NativeView && (
      <NativeView ref={view} style={{ width: inPixels(width), height: inPixels(height) }} />
    )
  );
};

/** The pages that show a face delete it; what a dropped application has left goes with the next one. */
const keep = async (picture: string) => {
  const folder = new Directory(Paths.cache, 'selfies');
  if (folder.exists) folder.delete();
  folder.create();
  const file = new File(folder, `${Date.now()}.jpg`);
  await file.write(picture.split(',')[1], { encoding: 'base64' });
  return decodeURI(file.uri).replace('file://', '');
};

const PageCamera = ({ onStage }: EyeBlinkProps) => (
  <WebView
    source={{ uri: 'file:///android_asset/selfie.html' }}
    originWhitelist={['file://*']}
    allowFileAccess
    allowFileAccessFromFileURLs
    mediaPlaybackRequiresUserAction={false}
    onLoadStart={() => onStage('starting')}
    // A phone that runs out of memory takes the page away.
    onRenderProcessGone={() => onStage('failed')}
    onMessage={async ({ nativeEvent: { data } }) => {
      if (!data.startsWith('data:')) onStage(data as CameraStage);
      else AppEventBus.emit('onSuccessTakingSelfie', { fileName: await keep(data) });
    }}
    style={styles.page}
  />
);

/**
 * The camera that takes a picture of the owner when he blinks. It arrives as the event
 * "onSuccessTakingSelfie" with the path of its file.
 */
export const EyeBlinkView = (props: EyeBlinkProps) =>
  NativeView ? <CompanionCamera /> : <PageCamera {...props} />;

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
