import { Animated, StyleSheet, View } from 'react-native';
import { Settings } from '#/components/theme/Settings';
import { useLoop } from '#/components/views/useLoop';

const Lock = ({ shackle, colour }: { shackle?: object; colour: string }) => (
  <View style={styles.lock}>
    <Animated.View style={[styles.shackle, { borderColor: colour }, shackle]} />
    <View style={[styles.body, { backgroundColor: colour }]}>
      <View style={styles.hole} />
    </View>
  </View>
);

const OpenLock = () => {
  const turn = useLoop(2000);
  const translateY = turn.interpolate({
    inputRange: [0, 0.3, 0.7, 1],
    outputRange: [0, -18, -18, 0],
  });
  return <Lock colour={Settings.colorSecondary} shackle={{ transform: [{ translateY }] }} />;
};

/** Stands still while it is locked, and opens again and again while it isn't. */
export const Padlock = ({ locked }: { locked: boolean }) =>
  locked ? <Lock colour={Settings.colorThemeRed} /> : <OpenLock />;

const styles = StyleSheet.create({
  lock: { alignItems: 'center', paddingTop: 20 },
  shackle: {
    width: 56,
    height: 62,
    borderWidth: 10,
    borderBottomWidth: 0,
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
  },
  body: {
    width: 92,
    height: 72,
    marginTop: -20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
  },
  hole: { width: 12, height: 24, borderRadius: 6, backgroundColor: Settings.colorWhite },
});
