export interface NidInfo {
  NID: string;
  /** as it stands on the card, such as "12 Jan 1985" */
  DOB: string;
}

const dateOfBirth = /(\d{1,2})[ .-]*([A-Za-z]{2,9})[ .-]*((?:19|20)\d\d)/;
// New cards write the number in groups. Digits that are no number before it are lost parts of it.
const numberAtEnd = /(?:^|[:.;] *|[A-Za-z] +)(\d[\d ]*)\D*$/;
const lengths = [10, 13, 17];

/** What the text that was read off the front of a national identity card says of its holder. */
export const readIdentityCard = (text: string): NidInfo | null => {
  const date = dateOfBirth.exec(text);
  if (!date) return null;
  // The number stands below the date; above it, Bangla letters are easily taken for digits.
  const NID = text
    .slice(date.index + date[0].length)
    .split('\n')
    .map((line) => numberAtEnd.exec(line)?.[1].replaceAll(' ', '') ?? '')
    .find(({ length }) => lengths.includes(length));
  return NID ? { NID, DOB: date.slice(1).join(' ') } : null;
};
