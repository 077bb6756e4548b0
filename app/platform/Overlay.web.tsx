import { useLayoutEffect, useRef } from 'react';
import { Modal, type ModalProps, StyleSheet, View } from 'react-native';

/** Those that are shown, the uppermost last. */
const shown: object[] = [];

/** Left alone, `Modal` gives the key away only when a layer has slid in, and back when it has slid out. */
export const Overlay = ({ onRequestClose, children, ...props }: ModalProps) => {
  const onBack = useRef(onRequestClose);
  onBack.current = onRequestClose;
  useLayoutEffect(() => {
    if (!props.visible) return;
    const layer = {};
    shown.push(layer);
    const onKey = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || shown.at(-1) !== layer) return;
      event.stopImmediatePropagation();
      onBack.current?.(event as never);
    };
    window.addEventListener('keyup', onKey, true);
    return () => {
      shown.splice(shown.indexOf(layer), 1);
      window.removeEventListener('keyup', onKey, true);
    };
  }, [props.visible]);
  return (
    <Modal {...props}>
      {/* Takes the focus, or the first button would stand in a thick frame. */}
      <View focusable={false} style={styles.layer}>
        {children}
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  layer: { flex: 1, outlineStyle: 'solid', outlineColor: 'transparent' },
});
