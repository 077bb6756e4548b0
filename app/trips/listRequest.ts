/** Why a list is asked for. Services hand it back with the answer. */
export interface ListRequest {
  kind: 'load' | 'next page' | 'quiet';
  /** Somebody waits for the next page at the end of the list. */
  isAtEnd?: boolean;
}

/** Nobody waits for it, so nobody is told when it fails. */
export const isQuiet = ({ kind, isAtEnd }: ListRequest) => kind !== 'load' && !isAtEnd;
