import { ownerId } from '#/foundation/owner';
import type { Id } from '#/foundation/records';
import { storage } from '#/foundation/storage';
import type { PostFields, PostPicture } from './postFields';

/** How far a post has come on its way to the back end. */
export interface Progress {
  /** labels of what was changed, each once, in their order */
  arrayOfFieldNamesActionTakenFor: string[];
  /** whether the changes need another review */
  mandatory: 'yes' | 'no';
  /** what was sent for a new post, whether or not an answer came */
  sent?: PostFields;
  /** the new post, once it stands */
  productId?: Id;
  /** the post that is changed, as it stood when it was looked up last */
  version?: string;
  /** what that post says since it was sent last, whether or not an answer came */
  sentVersion?: string;
  /** where the pictures lie in the phone that were sent last, whether or not an answer came */
  uploaded: string[];
  /** the addresses of those that the post had then */
  known?: string[];
  /** the number in the next new file's name */
  firstName?: number;
}

/** What an owner has written and not sent yet. */
export interface PostDraft {
  fields: PostFields;
  selectedImages: PostPicture[];
  progress: Progress;
}

type Drafts = Record<string, PostDraft | undefined>;
const key = 'salePostDrafts';

/** Each owner has one for a new post, and one for each post that he changes. */
export const draftPlace = (productId?: Id) => {
  const place = `${ownerId()} ${productId ?? 'new'}`;
  return {
    read: async () => (await storage.get<Drafts>(key).catch(() => null))?.[place],
    /** Without a draft the place is empty again. */
    keep: (draft?: PostDraft) =>
      storage.update<Drafts>(key, (drafts) => ({ ...drafts, [place]: draft })),
  };
};
