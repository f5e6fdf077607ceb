import { createDraft } from '../parts/createDraft';
import type { WallReply } from './wallReplyRecords';

interface ReplyDraft {
  text: string;
  /** The reply that it answers, if it is not the post. */
  answered: WallReply | null;
}

const EMPTY: ReplyDraft = { text: '', answered: null };

/** By the post to which the player replies. */
const useDrafts = createDraft<Partial<Record<string, ReplyDraft>>>({});

const of = (postId: string) => useDrafts.getState()[postId] ?? EMPTY;

export const useReplyDraft = (postId: string): ReplyDraft => useDrafts((drafts) => drafts[postId]) ?? EMPTY;

export const changeReplyDraft = (postId: string, changed: Partial<ReplyDraft>): void =>
  useDrafts.setState({ [postId]: { ...of(postId), ...changed } });

/** What was written to them becomes a reply to the post. */
export const endRepliesTo = (authorId: string): void => {
  for (const [postId, draft] of Object.entries(useDrafts.getState()))
    if (draft?.answered?.author.id === authorId) changeReplyDraft(postId, { answered: null });
};
