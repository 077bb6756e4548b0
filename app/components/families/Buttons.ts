export * from '../buttons/Buttons';
export { ButtonTypography } from '../buttons/ButtonTypography';
export {
  Button,
  ButtonCircle,
  ButtonCirclePrimary,
  ButtonFlatten,
  ButtonFlattenPrimary,
  ButtonFlattenSecondary,
  ButtonOutlined,
  ButtonOutlinedSmall,
  ButtonSocial,
  ButtonSocialFacebook,
  ButtonSocialGoogle,
  ButtonText,
  ButtonTextSmall,
  ButtonVertical,
} from '../buttons/SpecialButtons';
