import type { ViewStyle } from 'react-native';

/** Lifts a box off its ground, with a shadow that grows with the height. */
export const raised = (height: number): ViewStyle => ({ elevation: height });
