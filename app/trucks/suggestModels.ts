// Written exactly so, these mean themselves, though longer names contain them.
const complete = ['TATA ace', 'Isuzu FSR 33L'];

const plain = (text: string) => text.trim().toLowerCase();

/** The models that the typed text may mean; none once it is the only one. */
export const suggestModels = (models: string[], text: string): string[] => {
  if (!text || complete.includes(text)) return [];
  const wanted = plain(text);
  const found = models.filter((model) => plain(model).includes(wanted));
  return found.length === 1 && plain(found[0]) === wanted ? [] : found;
};
