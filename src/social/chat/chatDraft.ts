import type { MomentChoice, SharedMomentMedia } from '../moments/moments';
import { createDraft } from '../parts/createDraft';
import type { ChatMessage } from './chatMessages';

interface ChatDraft {
  text: string;
  attachment: { choice: MomentChoice; media: SharedMomentMedia } | null;
  /** The message that it answers. */
  answered: ChatMessage | null;
}

export const EMPTY_CHAT_DRAFT: ChatDraft = { text: '', attachment: null, answered: null };

/** One for all places where the chat stands. */
export const useChatDraft = createDraft(EMPTY_CHAT_DRAFT);
