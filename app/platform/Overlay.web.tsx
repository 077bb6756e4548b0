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

/** What somebody who listens is told that it is: its title, which comes first. */
const nameOf = (layer: HTMLElement) => {
  const texts = document.createTreeWalker(layer, NodeFilter.SHOW_TEXT);
  const labelled = layer.querySelector('[aria-label]');
  return texts.nextNode()?.textContent || labelled?.getAttribute('aria-label') || '';
};

export const Overlay = ({ onRequestClose, ...props }: ModalProps) => {
  const layer = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    layer.current?.setAttribute('aria-label', nameOf(layer.current));
  });
  const onBack = useRef(onRequestClose);
  onBack.current = onRequestClose;
  useLayoutEffect(() => {
    if (props.visible) return holdBackKey(() => onBack.current?.({} as never));
  }, [props.visible]);
  return <Modal {...props} ref={layer as never} />;
};
