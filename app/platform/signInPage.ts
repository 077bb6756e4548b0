import { openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import { onForeground } from './foreground';
import { isSignInReturn } from './links';

/** An installed application is handed its owner back with a link of its own. */
export const returnPage: string | undefined = undefined;

const timeForTheLink = 1500;

/** The address with which the page hands the owner back; null when he comes back by himself. */
export const openSignInPage = (page: string): Promise<string | null> =>
  new Promise((resolve, reject) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const end = (link: string | null) => {
      clearTimeout(timer);
      for (const subscription of subscriptions) subscription.remove();
      resolve(link);
    };
    const subscriptions = [
      Linking.addEventListener('url', ({ url }) => isSignInReturn(url) && end(url)),
      // The link may arrive a moment after the application has come to the front.
      onForeground(() => {
        clearTimeout(timer);
        timer = setTimeout(() => end(null), timeForTheLink);
      }),
    ];
    // Laid over the application, which a small phone then keeps alive, the page goes when the link comes.
    openBrowserAsync(page, { createTask: false }).catch((error) => {
      reject(error);
      end(null);
    });
  });
