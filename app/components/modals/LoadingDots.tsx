import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '#/platform/nativeDriver';

interface Props {
  size?: number;
  background?: string;
  activeBackground?: string;
  dotMargin?: number;
  animationDuration?: number;
  animationScale?: number;
}

const dots = [0, 1, 2];
const turn = 300;

export const LoadingDots = ({
  size = 7,
  background = 'rgb(172, 172, 172)',
  activeBackground = '#808184',
  dotMargin = 5,
  animationDuration = 400,
  animationScale = 1.4,
}: Props) => {
  const [active, setActive] = useState(0);
  const [scales] = useState(() => dots.map(() => new Animated.Value(1)));

  useEffect(() => {
    const timer = setInterval(() => setActive((dot) => (dot + 1) % dots.length), turn);
    return () => clearInterval(timer);
  }, []);

  useEffect(() => {
    const grow = (dot: number, toValue: number) =>
      Animated.timing(scales[dot], {
        toValue,
        duration: animationDuration,
        useNativeDriver,
      }).start();
    grow(active, animationScale);
    return () => grow(active, 1);
  }, [active, scales, animationDuration, animationScale]);

  return (
    <View style={styles.row}>
      {dots.map((dot) => (
        <Animated.View
          key={dot}
          style={{
            width: size,
            height: size,
            borderRadius: size / 2,
            margin: dotMargin,
            marginVertical: 0,
            backgroundColor: dot === active ? activeBackground : background,
            transform: [{ scale: scales[dot] }],
          }}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
});
