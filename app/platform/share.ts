import { Share } from 'react-native';

export const shareText = async (text: string): Promise<void> => {
  await Share.share({ message: text });
};
