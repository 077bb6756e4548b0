import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { CloseIconGray } from '#/components/icons/Icons';
import { H5 } from '#/components/typography/Typography';
import { i18n } from '#/foundation/i18n';
import { sheetStyle } from './BottomSheetStyles';

interface SheetHeaderProps {
  title?: string;
  onPressClose?: () => void;
  closeIcon?: ReactNode;
  hideCloseIcon?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

export const SheetHeader = ({
  title,
  onPressClose,
  closeIcon = <CloseIconGray width={14} height={14} />,
  hideCloseIcon,
  style,
  titleStyle,
}: SheetHeaderProps) => (
  <View style={[sheetStyle.titleBar, style]}>
    {title ? <H5 textTitle={title} textStyle={[sheetStyle.title, titleStyle]} /> : null}
    {!hideCloseIcon && (
      <PressArea
        onPress={onPressClose}
        style={sheetStyle.closeIcon}
        accessibilityLabel={i18n('Spoken_Close')}
      >
        {closeIcon}
      </PressArea>
    )}
  </View>
);
