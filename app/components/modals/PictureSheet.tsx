import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { H3 } from '../typography/Typography';
import { BottomSheet, type BottomSheetProps } from './BottomSheet';
import { WithInputStyle } from './BottomSheetStyles';

interface PictureSheetProps extends BottomSheetProps {
  picture?: ReactNode;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A sheet with a picture, a title and what `children` say below it, all centred. */
export const PictureSheet = ({
  picture,
  title,
  titleStyle,
  contentStyle,
  style,
  children,
  ...frame
}: PictureSheetProps) => (
  <BottomSheet {...frame} style={[WithInputStyle.modalContainer, style]}>
    <View style={[styles.content, !frame.header && styles.withoutHeader, contentStyle]}>
      {picture}
      <H3 textTitle={title} textStyle={[WithInputStyle.centeredTitle, titleStyle]} />
      {children}
    </View>
  </BottomSheet>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingHorizontal: 24 },
  withoutHeader: { paddingTop: 24 },
});
