import { View, type ViewProps } from 'react-native';

/** A view whose texts the screen reader announces when they change. */
export const LiveRegion = (props: ViewProps) => (
  // By default, Android leaves out a `View` that draws nothing, and then announces nothing.
  <View accessibilityLiveRegion="polite" collapsable={false} {...props} />
);
