import { Linking } from 'react-native';

/** Hands a web address, "tel:", "geo:", "mailto:" or "market:" to the phone; false when nothing there takes it. */
export const openLink = (url: string): Promise<boolean> =>
  Linking.openURL(url).then(
    () => true,
    () => false,
  );

/** The link that started the application. */
export const initialLink = async (): Promise<string | null> =>
  (await Linking.getInitialURL()) ?? null;

export const onLink = (handler: (link: string) => void): { remove(): void } =>
  Linking.addEventListener('url', ({ url }) => handler(url));
