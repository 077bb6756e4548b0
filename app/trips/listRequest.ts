/** Why a list is asked for. Services hand it back with the answer. */
export interface ListRequest {
  kind: 'load' | 'next page' | 'quiet';
}

/** What is loaded already stays, so no dialog lies over it when this fails. */
export const isQuiet = ({ kind }: ListRequest) => kind !== 'load';
