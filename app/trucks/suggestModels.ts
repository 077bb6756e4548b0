import { westernDigits } from '#/foundation/bengaliDigits';

/** Written exactly so, these mean themselves, though longer names contain them. */
export const isComplete = (text: string) => ['TATA ace', 'Isuzu FSR 33L'].includes(text);

const plain = (text: string) => text.trim().toLowerCase();

/** The models that the typed text may mean; none once the only one is picked. */
export const suggestModels = (models: string[], text: string, isPicked: boolean): string[] => {
  if (!text || isComplete(text)) return [];
  const wanted = plain(westernDigits(text));
  const found = models.filter((model) => plain(model).includes(wanted));
  return isPicked && found.length === 1 && plain(found[0]) === wanted ? [] : found;
};
