import { useLayoutEffect, useRef } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { holdBackKey } from './backKey.web';

let isOnTabKey = false;
window.addEventListener('pointerdown', () => {
  isOnTabKey = false;
});
window.addEventListener('keydown', ({ key }) => {
  isOnTabKey ||= key === 'Tab';
});
// A layer's first control takes the focus by itself. The ring around it would look like a choice that
// is made already; only those who move by keys need it.
window.addEventListener('focusin', ({ target }) => {
  if (isOnTabKey || !(target instanceof HTMLElement) || !target.closest('[aria-modal]')) return;
  if (target.matches('input, textarea')) return;
  target.style.outline = 'none';
  target.addEventListener('blur', () => target.style.removeProperty('outline'), { once: true });
});

export const Overlay = ({ onRequestClose, ...props }: ModalProps) => {
  const onBack = useRef(onRequestClose);
  onBack.current = onRequestClose;
  useLayoutEffect(() => {
    if (props.visible) return holdBackKey(() => onBack.current?.({} as never));
  }, [props.visible]);
  return <Modal {...props} />;
};
