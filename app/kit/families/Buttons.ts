export * from '#/components/buttons/Buttons';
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
} from '#/components/buttons/SpecialButtons';
export { ButtonTypography } from '#/components/Showcases';
