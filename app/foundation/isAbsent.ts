/** The back end writes a word such as "NA" where it has no value; which words count depends on the field. */
export const isAbsent = (value: unknown, ...words: string[]): boolean =>
  value === undefined || value === null || value === '' || words.includes(String(value));
