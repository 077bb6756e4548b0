export { ColorShowing, TextTypography } from '#/components/Showcases';
export { Settings } from '#/components/theme/Settings';
export * from '#/components/typography/Typography';
