/** A layer over the whole window. The back key belongs to the uppermost one. */
export { Modal as Overlay } from 'react-native';
