import { useLayoutEffect, useRef } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { holdBackKey } from './backKey.web';

export const Overlay = ({ onRequestClose, ...props }: ModalProps) => {
  const onBack = useRef(onRequestClose);
  onBack.current = onRequestClose;
  useLayoutEffect(() => {
    if (props.visible) return holdBackKey(() => onBack.current?.({} as never));
  }, [props.visible]);
  return <Modal {...props} />;
};
