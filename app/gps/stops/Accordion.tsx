import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { H5 } from '#/components/typography/Typography';
import { useNativeDriver } from '#/platform/nativeDriver';

interface Props {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** stands on its head while the accordion is open */
  icon?: ReactNode;
  expandedSiblings?: ReactNode;
  accordContainerCustom?: StyleProp<ViewStyle>;
  accordBodyCustom?: StyleProp<ViewStyle>;
  onPressTitle?: (isOpen: boolean) => void;
  pressDisableStatus?: boolean;
  /** Given at all, it decides; without it the accordion opens and closes by itself. */
  viewIsExpanded?: boolean;
}

/** A title that opens and closes what stands under it. */
export const Accordion = ({
  title,
  titleStyle,
  icon,
  expandedSiblings,
  accordContainerCustom,
  accordBodyCustom,
  onPressTitle,
  pressDisableStatus,
  viewIsExpanded,
}: Props) => {
  const [isPressedOpen, setPressedOpen] = useState(false);
  const isOpen = viewIsExpanded ?? isPressedOpen;
  const opening = useRef(new Animated.Value(isOpen ? 1 : 0)).current;
  useEffect(() => {
    const change = Animated.timing(opening, {
      toValue: isOpen ? 1 : 0,
      duration: 300,
      easing: Easing.linear,
      useNativeDriver,
    });
    change.start();
    return () => change.stop();
  }, [opening, isOpen]);

  const rotate = opening.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] });
  return (
    <View style={[styles.container, accordContainerCustom]}>
      <PressArea
        onPress={() => {
          setPressedOpen(!isOpen);
          onPressTitle?.(!isOpen);
        }}
        disabled={pressDisableStatus}
        accessibilityRole={pressDisableStatus ? 'text' : 'button'}
        aria-expanded={pressDisableStatus ? undefined : isOpen}
        hitSlop={{ top: 8, bottom: 2 }}
        style={styles.title}
      >
        <H5 textTitle={title} textStyle={[styles.shrinking, titleStyle]} />
        {icon && <Animated.View style={{ transform: [{ rotate }] }}>{icon}</Animated.View>}
      </PressArea>
      {isOpen && (
        <Animated.View style={[accordBodyCustom, { opacity: opening }]}>
          {expandedSiblings}
        </Animated.View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  container: { pointerEvents: 'box-none' },
  title: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', minHeight: 34 },
  shrinking: { flexShrink: 1 },
});
