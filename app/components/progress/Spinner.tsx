import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { i18n } from '#/foundation/i18n';

export const Spinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator accessibilityLabel={i18n('Wait_For_Sometime')} {...props} />
);
