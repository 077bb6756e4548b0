import type { ReactElement, ReactNode } from 'react';
import {
  ActivityIndicator,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Glyph, type GlyphName } from '#/components/icons/Glyph';
import { ArrowRightWhite, Facebook, Google } from '#/components/icons/Icons';
import { Settings } from '#/components/theme/Settings';
import { H6 } from '#/components/typography/Typography';
import { i18n } from '#/foundation/i18n';
import { raised } from '#/platform/raised';
import { ButtonBase, type ButtonLook, type ButtonProps } from './ButtonBase';
import { buttonStyles } from './buttonStyles';
import { PressArea } from './PressArea';

const special: Omit<ButtonLook, 'box'> = {
  disabledBox: buttonStyles.buttonDisabled,
  disabledCaption: buttonStyles.buttonDisabledText,
  inkLast: true,
  dims: true,
  lock: 1000,
};
const circle: ButtonLook = {
  ...special,
  frame: buttonStyles.buttonCircleView,
  box: buttonStyles.buttonCircleContainer,
};
const flatten: ButtonLook = {
  ...special,
  box: [buttonStyles.buttonFlattenContainer, { paddingHorizontal: 10 }],
  caption: buttonStyles.buttonFlattenText,
};
const social: ButtonLook = {
  ...special,
  box: buttonStyles.buttonSocialContainer,
  caption: buttonStyles.buttonSocialText,
  Caption: H6,
};
const iconLarge: ButtonLook = {
  ...special,
  frame: buttonStyles.buttonView,
  box: buttonStyles.buttonLargeContainer,
  caption: buttonStyles.buttonLargeText,
  leftIcon: { marginStart: 10 },
};

type Shared = Pick<
  ButtonProps,
  'buttonTitle' | 'disabled' | 'buttonStyle' | 'accessibilityLabel' | 'aria-selected' | 'testID'
> & { buttonTextStyle?: StyleProp<TextStyle> };
type Holdable = { disableOpacityChange?: boolean; activeOpacity?: number };
type Member<Props> = Omit<Props, 'activeOpacity'>;

type CircleProps = Omit<Shared, 'buttonTitle' | 'buttonTextStyle'> &
  Holdable & {
    iconButtonCircle?: ReactNode;
    elevation?: number;
    buttonContainerStyle?: StyleProp<ViewStyle>;
  };

export function ButtonCircle({
  onPressButtonCircle,
  iconButtonCircle,
  activeOpacity = 0.7,
  elevation = 0,
  buttonStyle,
  buttonContainerStyle,
  accessibilityLabel = iconButtonCircle ? undefined : i18n('Next'),
  ...props
}: CircleProps & { onPressButtonCircle: () => void }) {
  // The frame casts the shadow, so it must not be larger than the circle.
  const { width, height } =
    StyleSheet.flatten([buttonStyles.buttonCircleContainer, buttonStyle]) ?? {};
  return (
    <ButtonBase
      look={circle}
      {...props}
      accessibilityLabel={accessibilityLabel}
      pressOpacity={activeOpacity}
      iconSource={iconButtonCircle ?? <ArrowRightWhite width={34} height={34} />}
      buttonStyle={buttonStyle}
      buttonContainerStyle={[{ width, height }, raised(elevation), buttonContainerStyle]}
      onPressIn={onPressButtonCircle}
    />
  );
}

export const ButtonCirclePrimary = ({
  onPressButtonCirclePrimary,
  buttonStyle,
  ...props
}: Member<CircleProps> & { onPressButtonCirclePrimary: () => void }) => (
  <ButtonCircle
    {...props}
    buttonStyle={[buttonStyles.buttonPrimary, buttonStyle]}
    onPressButtonCircle={onPressButtonCirclePrimary}
  />
);

type FlattenProps = Shared & {
  iconLeft?: ReactNode;
  iconRight?: ReactNode;
  leftIconStyle?: StyleProp<ViewStyle>;
};

export const ButtonFlatten = ({
  onPressButtonFlatten,
  buttonFlattenDisabled,
  iconLeft,
  iconRight,
  buttonStyle,
  buttonTextStyle,
  ...props
}: FlattenProps & {
  onPressButtonFlatten: () => void;
  /** Given at all, also as false, it lets every press through. */
  buttonFlattenDisabled?: boolean;
}) => (
  <ButtonBase
    look={buttonFlattenDisabled === undefined ? flatten : { ...flatten, lock: 0 }}
    {...props}
    iconSource={iconLeft}
    iconRightSource={iconRight}
    buttonStyle={[!iconLeft && !iconRight && styles.captionAlone, buttonStyle]}
    buttonTitleStyle={buttonTextStyle}
    onPressIn={onPressButtonFlatten}
  />
);

export const ButtonFlattenPrimary = ({
  onPressButtonFlattenPrimary,
  buttonStyle,
  buttonTextStyle,
  ...props
}: FlattenProps & { onPressButtonFlattenPrimary: () => void }) => (
  <ButtonFlatten
    {...props}
    buttonStyle={[buttonStyles.buttonPrimary, buttonStyle]}
    buttonTextStyle={[buttonStyles.buttonTextLight, buttonTextStyle]}
    onPressButtonFlatten={onPressButtonFlattenPrimary}
  />
);

export const ButtonFlattenSecondary = ({
  onPressButtonFlattenSecondary,
  buttonStyle,
  buttonTextStyle,
  ...props
}: Omit<FlattenProps, 'leftIconStyle'> & { onPressButtonFlattenSecondary: () => void }) => (
  <ButtonFlatten
    {...props}
    buttonStyle={[buttonStyles.buttonSecondary, buttonStyle]}
    buttonTextStyle={[buttonStyles.buttonSecondaryText, buttonTextStyle]}
    onPressButtonFlatten={onPressButtonFlattenSecondary}
  />
);

type SocialProps = Shared & Holdable & { iconSocial?: ReactNode; iconRight?: ReactNode };
type SocialMemberProps = Omit<SocialProps, 'activeOpacity' | 'iconSocial' | 'iconRight'>;

export const ButtonSocial = ({
  onPressButtonSocial,
  iconSocial,
  iconRight,
  activeOpacity = 0.7,
  buttonTextStyle,
  ...props
}: SocialProps & { onPressButtonSocial: () => void }) => (
  <ButtonBase
    look={social}
    {...props}
    pressOpacity={activeOpacity}
    iconSource={iconSocial}
    iconRightSource={iconRight}
    buttonTitleStyle={buttonTextStyle}
    onPressIn={onPressButtonSocial}
  />
);

export const ButtonSocialFacebook = ({
  onPressButtonSocialFacebook,
  buttonStyle,
  buttonTextStyle,
  ...props
}: SocialMemberProps & { onPressButtonSocialFacebook: () => void }) => (
  <ButtonSocial
    {...props}
    iconSocial={<Facebook />}
    buttonStyle={[buttonStyles.buttonSocialFacebook, buttonStyle]}
    buttonTextStyle={[buttonStyles.buttonTextLight, buttonTextStyle]}
    onPressButtonSocial={onPressButtonSocialFacebook}
  />
);

export const ButtonSocialGoogle = ({
  onPressButtonSocialGoogle,
  buttonStyle,
  buttonTextStyle,
  ...props
}: SocialMemberProps & { onPressButtonSocialGoogle: () => void }) => (
  <ButtonSocial
    {...props}
    activeOpacity={0.5}
    iconSocial={<Google />}
    buttonStyle={[buttonStyles.buttonSocialGoogle, buttonStyle]}
    buttonTextStyle={[buttonStyles.buttonTextDark, buttonTextStyle]}
    onPressButtonSocial={onPressButtonSocialGoogle}
  />
);

type IconLargeProps = Shared & Holdable & { iconLeft?: ReactNode; iconRight?: ReactNode };

export const IconButtonLarge = ({
  onPressButtonLarge,
  iconLeft,
  iconRight,
  activeOpacity = 0.7,
  buttonTextStyle,
  ...props
}: IconLargeProps & { onPressButtonLarge: () => void }) => (
  <ButtonBase
    look={iconLarge}
    {...props}
    pressOpacity={activeOpacity}
    iconSource={iconLeft}
    iconRightSource={iconRight}
    buttonTitleStyle={buttonTextStyle}
    onPressIn={onPressButtonLarge}
  />
);

export const IconButtonLargePrimary = ({
  onPressButtonLargePrimary,
  buttonStyle,
  buttonTextStyle,
  ...props
}: Member<IconLargeProps> & { onPressButtonLargePrimary: () => void }) => (
  <IconButtonLarge
    {...props}
    buttonStyle={[buttonStyles.buttonPrimary, buttonStyle]}
    buttonTextStyle={[buttonStyles.buttonTextLight, buttonTextStyle]}
    onPressButtonLarge={onPressButtonLargePrimary}
  />
);

export const IconButtonLargeSecondary = ({
  onPressButtonLargeSecondary,
  buttonStyle,
  buttonTextStyle,
  ...props
}: Member<IconLargeProps> & { onPressButtonLargeSecondary: () => void }) => (
  <IconButtonLarge
    {...props}
    activeOpacity={0.5}
    buttonStyle={[buttonStyles.buttonSecondary, buttonStyle]}
    buttonTextStyle={[buttonStyles.buttonSecondaryText, buttonTextStyle]}
    onPressButtonLarge={onPressButtonLargeSecondary}
  />
);

/** A flat bar that is white whatever its style says. */
export const CustomButton = ({
  onPress,
  buttonStyle,
  ...props
}: Omit<FlattenProps, 'leftIconStyle'> & { onPress: () => void }) => (
  <ButtonFlatten
    {...props}
    buttonStyle={[buttonStyle, { backgroundColor: Settings.colorWhite }]}
    onPressButtonFlatten={onPress}
  />
);

const styles = StyleSheet.create({
  captionAlone: { justifyContent: 'center' },
  material: {
    minWidth: 64,
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: 4,
  },
  outlined: { borderWidth: 1, borderColor: Settings.colorGrayLightest },
  compact: { paddingHorizontal: 8 },
  black: { color: Settings.colorBlack },
  verticalCell: {
    minWidth: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Settings.colorWhite,
  },
  faint: { opacity: 0.2 },
  plain: {
    minWidth: 60,
    borderRadius: 2,
    alignItems: 'center',
    backgroundColor: '#4985F4',
  },
  plainText: { lineHeight: 32, color: Settings.colorWhite },
});

const material: ButtonLook = {
  box: styles.material,
  caption: styles.black,
};
const outlined: ButtonLook = { ...material, box: [styles.material, styles.outlined] };
const contained: ButtonLook = { ...material, Caption: H6 };

interface MaterialProps
  extends Pick<ButtonProps, 'buttonTitle' | 'disabled' | 'accessibilityLabel' | 'testID'> {
  onPress: () => void;
  icon?: GlyphName | ReactElement;
  loading?: boolean;
  compact?: boolean;
  color?: ColorValue;
  contentStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}
type SmallMaterialProps = Omit<MaterialProps, 'contentStyle'> & {
  customContentStyle?: StyleProp<ViewStyle>;
};

const MaterialButton = ({
  look,
  onPress,
  icon,
  loading,
  compact,
  color = Settings.colorBlack,
  contentStyle,
  style,
  labelStyle,
  ...props
}: MaterialProps & { look: ButtonLook }) => (
  <ButtonBase
    look={look}
    {...props}
    onPressIn={onPress}
    iconSource={
      loading ? (
        <ActivityIndicator size={18} color={color} />
      ) : typeof icon === 'string' ? (
        <Glyph name={icon} size={18} color={color} />
      ) : (
        icon
      )
    }
    buttonStyle={[compact && styles.compact, contentStyle, style]}
    buttonTitleStyle={labelStyle}
  />
);

export const ButtonOutlined = (props: MaterialProps) => (
  <MaterialButton look={outlined} {...props} />
);

export const ButtonOutlinedSmall = ({ customContentStyle, ...props }: SmallMaterialProps) => (
  <ButtonOutlined {...props} contentStyle={[{ height: 56 }, customContentStyle]} />
);

export const ButtonText = ({
  buttonTextStyle,
  color = Settings.colorPrimary,
  style,
  ...props
}: MaterialProps & { buttonTextStyle?: StyleProp<TextStyle> }) => (
  <MaterialButton
    look={contained}
    {...props}
    labelStyle={[props.labelStyle, buttonTextStyle]}
    style={[{ backgroundColor: color }, style]}
  />
);

export const ButtonTextSmall = ({
  color = Settings.colorWhite,
  customContentStyle,
  ...props
}: SmallMaterialProps & { buttonTextStyle?: StyleProp<TextStyle> }) => (
  <ButtonText {...props} color={color} contentStyle={[{ minHeight: 37 }, customContentStyle]} />
);

interface ButtonVerticalProps {
  topIcon?: ReactNode;
  bottomIcon?: ReactNode;
  onPressTopIcon?: () => void;
  onPressBottomIcon?: () => void;
  disableTopIcon?: boolean;
  disableBottomIcon?: boolean;
  customStyle?: StyleProp<ViewStyle>;
  customTopIconStyle?: StyleProp<ViewStyle>;
  customBottomIconStyle?: StyleProp<ViewStyle>;
  /** What a screen reader says; a pair of zoom buttons unless told otherwise. */
  topLabel?: string;
  bottomLabel?: string;
}

export const ButtonVertical = ({
  topLabel = i18n('Spoken_Zoom_In'),
  bottomLabel = i18n('Spoken_Zoom_Out'),
  ...props
}: ButtonVerticalProps) => (
  <View style={props.customStyle}>
    <PressArea
      onPress={props.onPressTopIcon}
      disabled={props.disableTopIcon}
      style={[styles.verticalCell, props.disableTopIcon && styles.faint, props.customTopIconStyle]}
      accessibilityLabel={topLabel}
    >
      {props.topIcon}
    </PressArea>
    <PressArea
      onPress={props.onPressBottomIcon}
      disabled={props.disableBottomIcon}
      style={[
        styles.verticalCell,
        props.disableBottomIcon && styles.faint,
        props.customBottomIconStyle,
      ]}
      accessibilityLabel={bottomLabel}
    >
      {props.bottomIcon}
    </PressArea>
  </View>
);

export const Button = ({
  buttonTitle,
  onPress,
}: Pick<ButtonProps, 'buttonTitle'> & { onPress?: () => void }) => (
  <PressArea onPress={onPress} style={styles.plain}>
    <H6 textTitle={buttonTitle} textStyle={styles.plainText} />
  </PressArea>
);
