import { type ReactNode, useContext } from 'react';
import { Dimensions, StyleSheet } from 'react-native';
import {
  initialWindowMetrics,
  SafeAreaInsetsContext,
  SafeAreaProvider,
} from 'react-native-safe-area-context';

// Without them nothing would be drawn until the window has been measured.
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** Measures the phone's own bars for all that is drawn in it. */
export const WindowWithBars = ({ children }: { children: ReactNode }) => (
  <SafeAreaProvider initialMetrics={metrics} style={styles.window}>
    {children}
  </SafeAreaProvider>
);

/** How much of the window they cover. */
export const useSystemBars = () => useContext(SafeAreaInsetsContext);

const styles = StyleSheet.create({ window: { flex: 1 } });
