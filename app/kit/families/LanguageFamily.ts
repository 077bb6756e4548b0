import { allTexts } from '#/foundation/i18n';

export const Language = allTexts();
