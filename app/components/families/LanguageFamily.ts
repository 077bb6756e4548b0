export { Language } from '#/foundation/i18n';
