import type { ReactNode } from 'react';
import {
  KeyboardAvoidingView,
  Modal,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { textOrEmpty } from '#/foundation/i18n';
import { PressArea } from '../buttons/PressArea';
import { Guarded } from '../cards/Guarded';
import { CloseWhiteIcon } from '../icons/Icons';
import { Settings } from '../theme/Settings';

export interface DialogProps {
  visible?: boolean;
  animation?: 'slide' | 'fade' | 'none';
  dim?: string;
  place?: 'top' | 'center' | 'bottom';
  /** of what lies around the card */
  layerStyle?: StyleProp<ViewStyle>;
  cardStyle?: StyleProp<ViewStyle>;
  /** the back key; without it the key does nothing */
  onBack?: () => void;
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
  onShown?: () => void;
}

const places = { top: 'flex-start', center: 'center', bottom: 'flex-end' } as const;

/** A card over the dimmed screen. It never hides itself: every way out calls back. */
export const Dialog = ({
  visible,
  animation = 'slide',
  dim = Settings.colorBlackOpacity70,
  place = 'center',
  layerStyle,
  cardStyle,
  onBack,
  onPressOutside,
  onPressAnywhere,
  onClose,
  closesAtTouchDown,
  footer,
  children,
  onShown,
}: DialogProps) => {
  const onTouch = onPressAnywhere ?? onPressOutside;
  return (
    <Guarded onError={(error) => console.warn('A dialog could not be drawn', error)}>
      <Modal
        transparent
        visible={!!visible}
        animationType={animation}
        onRequestClose={() => onBack?.()}
        onShow={onShown}
        statusBarTranslucent
      >
        <KeyboardAvoidingView
          behavior="padding"
          style={[
            styles.layer,
            { backgroundColor: dim, justifyContent: places[place] },
            layerStyle,
          ]}
          onStartShouldSetResponder={() => true}
          onResponderRelease={() => onTouch?.()}
        >
          {onClose && (
            <PressArea
              onPress={onClose}
              atTouchDown={closesAtTouchDown}
              accessibilityLabel={textOrEmpty('Spoken_Close')}
              hitSlop={8}
              style={styles.cross}
            >
              <CloseWhiteIcon width={22} height={22} />
            </PressArea>
          )}
          <View
            style={[styles.card, cardStyle]}
            accessibilityViewIsModal
            role="dialog"
            onStartShouldSetResponder={() => !onPressAnywhere}
          >
            <ScrollView
              style={styles.content}
              contentContainerStyle={styles.inner}
              keyboardShouldPersistTaps="handled"
              bounces={false}
            >
              {children}
            </ScrollView>
            {footer}
          </View>
        </KeyboardAvoidingView>
      </Modal>
    </Guarded>
  );
};

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center' },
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
