import { applicationId } from 'expo-application';
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { openLink } from './links';

export interface WebPageControl {
  /** Goes back in what the page has led through; false where it is the first. */
  back(): boolean;
}

export interface WebPageProps {
  ref?: Ref<WebPageControl>;
  /** of a remote page, or a `packagedPage` */
  address: string;
  /** hears the address of each page that is shown or begins to load, as far as the system tells it */
  onAddress?: (address: string, isLoading?: boolean) => void;
  onLoad?: () => void;
  onFail?: () => void;
  /** hears the texts that the page posts to the application */
  onMessage?: (text: string) => void;
  /** what links in the page may leave to the phone, such as "mailto:"; nothing else does */
  leaves?: string[];
  /** runs in each page that has loaded, where the system lets it */
  script?: string;
  /** Tells the page which application shows it, as a browser does: players of videos ask for it. */
  introduces?: boolean;
}

const packaged = 'file:///android_asset/';
export const packagedPage = (name: string) => packaged + name;

// Without encryption only the developer's own machine answers.
const remote = __DEV__ ? /^https?:\/\//i : /^https:\/\//i;
/** Most pages with an old address answer with encryption too. */
const pageOf = (address: string) =>
  remote.test(address) ? address : address.replace(/^http:/i, 'https:');

/** A page of somebody else. It reads no files and opens no other program. */
export const WebPage = ({
  ref,
  address: given,
  onAddress,
  onLoad,
  onFail,
  onMessage,
  leaves = [],
  script,
  introduces,
}: WebPageProps) => {
  const view = useRef<WebView<{}>>(null);
  const shown = useRef({ url: '', canGoBack: false });
  useImperativeHandle(ref, () => ({
    back() {
      const { canGoBack } = shown.current;
      if (canGoBack) view.current?.goBack();
      return canGoBack;
    },
  }));

  const address = pageOf(given);
  const isPage = remote.test(address) || address.startsWith(packaged);
  useEffect(() => {
    if (!isPage) onFail?.();
  }, [isPage, onFail]);
  if (!isPage) return null;

  return (
    <WebView
      ref={view}
      source={{
        uri: address,
        ...(introduces && { headers: { Referer: `https://${applicationId}` } }),
      }}
      // An address that is not on this list would be handed to the phone, whatever it is.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => {
        if (leaves.some((scheme) => url.toLowerCase().startsWith(scheme))) void openLink(url);
        return remote.test(url) || url === address || url.startsWith('about:');
      }}
      // So would one that asks for a window of its own.
      onOpenWindow={({ nativeEvent: { targetUrl } }) => {
        if (remote.test(targetUrl)) {
          view.current?.injectJavaScript(`location.assign(${JSON.stringify(targetUrl)})`);
        }
      }}
      onNavigationStateChange={({ url, canGoBack, loading }) => {
        const isNew = url !== shown.current.url;
        shown.current = { url, canGoBack };
        if (isNew) onAddress?.(url, loading);
      }}
      injectedJavaScript={script}
      // Where the application may know his place, each page would learn it without asking him.
      geolocationEnabled={false}
      onLoad={onLoad}
      onError={onFail}
      onRenderProcessGone={onFail}
      renderError={() => <></>}
      onMessage={({ nativeEvent: { data } }) => onMessage?.(data)}
      style={styles.page}
    />
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
