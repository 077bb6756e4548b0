export { Settings } from '../theme/Settings';
export { ColorShowing, TextTypography } from '../typography/Showcase';
export * from '../typography/Typography';
