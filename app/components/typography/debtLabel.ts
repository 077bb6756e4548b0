import { globalState } from '#/foundation/globalState';
import { i18n } from '#/foundation/i18n';

/** "Your dues: ". Bangla has a sign of its own for the colon. */
export const debtLabel = () => `${i18n('Your_Debt')}${globalState.lan === 'eng' ? ':' : 'ঃ'} `;
