import { Linking } from 'react-native';

/** Hands a web address, "tel:", "geo:", "mailto:" or "market:" to the phone; false when nothing there takes it. */
export const openLink = (url: string): Promise<boolean> =>
  Linking.openURL(url).then(
    () => true,
    () => false,
  );

/** How a sign-in page hands the owner back: with the key to his account there, for nobody else to see. */
export const isSignInReturn = (link: string) => /^(?!https?:)[\w.-]+:\/+authorize\b/i.test(link);

/** The link that started the application. */
export const initialLink = async (): Promise<string | null> => {
  const link = await Linking.getInitialURL();
  return link && !isSignInReturn(link) ? link : null;
};

export const onLink = (handler: (link: string) => void): { remove(): void } =>
  Linking.addEventListener('url', ({ url }) => isSignInReturn(url) || handler(url));
