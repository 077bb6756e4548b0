import { useEffect, useImperativeHandle, useRef } from 'react';
import { coverSteps, layEntry } from './backKey.web';
import type { WebPageProps } from './WebPage';

export const packagedPage = (name: string) => `${location.origin}/${name}`;

const isPage = (address: string) =>
  /^https:\/\//i.test(address) || address.startsWith(`${location.origin}/`);
/** Most pages with an old address answer with encryption too. */
const pageOf = (address: string) =>
  isPage(address) ? address : address.replace(/^http:/i, 'https:');

/**
 * A frame tells the address of pages of our own origin only. The local back end's are; others reach
 * the application through what they post.
 */
export const WebPage = ({ ref, onAddress, onLoad, onFail, onMessage, ...props }: WebPageProps) => {
  const address = pageOf(props.address);
  const frame = useRef<HTMLIFrameElement>(null);
  const steps = useRef(0);
  useImperativeHandle(ref, () => ({
    back() {
      if (steps.current < 2) return false;
      // Counted again when the page before has loaded.
      steps.current -= 2;
      history.back();
      return true;
    },
  }));

  const canLoad = isPage(address);
  useEffect(() => {
    if (!canLoad) onFail?.();
  }, [canLoad, onFail]);

  useEffect(() => {
    const hear = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow && typeof data === 'string') onMessage?.(data);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [onMessage]);

  const isLeftAtOnce = !ref;
  useEffect(() => {
    if (!isLeftAtOnce) return undefined;
    // A page that is there can take long to load, and until then only the history tells of it.
    const timer = setInterval(() => {
      // The steps of a page that lies over this one are its own.
      if (frame.current?.checkVisibility?.()) coverSteps();
    }, 100);
    return () => clearInterval(timer);
  }, [isLeftAtOnce]);

  const loaded = () => {
    steps.current += 1;
    // A full history doesn't tell.
    if (isLeftAtOnce) layEntry();
    const shown = frame.current?.contentDocument?.location.href;
    // What the browser shows without internet can't be looked into either.
    if (!shown && !navigator.onLine) {
      onFail?.();
      return;
    }
    onLoad?.();
    if (shown) onAddress?.(shown);
  };

  return canLoad ? (
    <iframe
      // In a frame that stays, each new address would be one more step back.
      key={address}
      ref={frame}
      src={address}
      onLoad={loaded}
      sandbox="allow-scripts allow-same-origin allow-forms allow-popups"
      title="Page"
      style={{ flex: 1, border: 0 }}
    />
  ) : null;
};
