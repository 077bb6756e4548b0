import { BackHandler } from 'react-native';

export const exitApplication = (): void => BackHandler.exitApp();
