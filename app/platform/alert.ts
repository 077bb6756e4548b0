import { Alert } from 'react-native';

export const showAlert = (message: string, title = ''): void => Alert.alert(title, message);
