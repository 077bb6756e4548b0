import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { CloseWhiteIcon } from '#/components/icons/Icons';
import { Settings } from '#/components/theme/Settings';
import { ChoiceScroll } from '#/components/views/ChoiceScroll';
import { i18n } from '#/foundation/i18n';
import { SceneModal } from './SceneModal';
import { useTouchBeside } from './useTouchBeside';
import { useWindowEdges } from './useWindowEdges';

interface LayerProps {
  dim?: string;
  place?: 'top' | 'center' | 'bottom';
  /** of what lies around the card */
  layerStyle?: StyleProp<ViewStyle>;
  cardStyle?: StyleProp<ViewStyle>;
  /** a touch beside the card */
  onPressOutside?: () => void;
  /** a touch on anything but a control, the card's own texts included */
  onPressAnywhere?: () => void;
  /** the round cross above the card */
  onClose?: () => void;
  /** The cross acts when the finger comes down instead of when it is lifted. */
  closesAtTouchDown?: boolean;
  /** stays in reach below content that is longer than the window */
  footer?: ReactNode;
  children?: ReactNode;
}

export interface DialogProps extends LayerProps {
  visible?: boolean;
  animation?: 'slide' | 'fade' | 'none';
  /** the back key; without it the key does nothing */
  onBack?: () => void;
  onShown?: () => void;
}

const Layer = ({
  dim = Settings.colorBlackOpacity70,
  place = 'center',
  layerStyle,
  cardStyle,
  onPressOutside,
  onPressAnywhere,
  onClose,
  closesAtTouchDown,
  footer,
  children,
}: LayerProps) => {
  const { top, bottom, keyboard, onLayout } = useWindowEdges();
  const touch = useTouchBeside(onPressAnywhere ?? onPressOutside);
  return (
    <View
      onLayout={onLayout}
      style={[
        styles.layer,
        styles[place],
        { paddingBottom: keyboard },
        place === 'center' && { paddingTop: top + 8, paddingBottom: keyboard + bottom + 8 },
        { backgroundColor: dim },
        layerStyle,
      ]}
      {...touch}
    >
      {onClose && (
        <PressArea
          onPress={onClose}
          atTouchDown={closesAtTouchDown}
          accessibilityLabel={i18n('Spoken_Close')}
          hitSlop={8}
          style={styles.cross}
        >
          <CloseWhiteIcon width={22} height={22} />
        </PressArea>
      )}
      <View
        style={[
          styles.card,
          place === 'top' && { paddingTop: top },
          place === 'bottom' && { paddingBottom: bottom },
          cardStyle,
        ]}
        onStartShouldSetResponder={() => !onPressAnywhere}
      >
        <ChoiceScroll
          style={styles.content}
          contentContainerStyle={styles.inner}
          keyboardShouldPersistTaps="handled"
          bounces={false}
        >
          {children}
        </ChoiceScroll>
        {footer}
      </View>
    </View>
  );
};

/** A card over the dimmed screen. It never hides itself: every way out calls back. */
export const Dialog = ({
  visible,
  animation = 'slide',
  onBack,
  onShown,
  ...layer
}: DialogProps) => (
  <SceneModal
    visible={!!visible}
    animationType={animation}
    onRequestClose={() => onBack?.()}
    onShow={onShown}
  >
    <Layer {...layer} />
  </SceneModal>
);

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center' },
  top: { justifyContent: 'flex-start' },
  center: { justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end' },
  cross: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'flex-end',
    marginEnd: '5.56%',
    marginBottom: 12,
    borderWidth: 1,
    borderRadius: 17,
    borderColor: Settings.colorWhite,
  },
  card: {
    width: '88.88%',
    maxHeight: '90%',
    flexShrink: 1,
    borderRadius: 2,
    backgroundColor: Settings.colorWhite,
  },
  content: { flexGrow: 0, flexShrink: 1 },
  inner: { alignItems: 'center' },
});
