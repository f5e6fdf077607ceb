import { useSingleRequest } from '../../forms/useSingleRequest';
import { openKeyedSender } from '../../services/idempotencyKeys';
import { serverErrorText } from '../../utils/serverErrorText';
import { postChatMessage } from './chatApi';
import { EMPTY_CHAT_DRAFT, useChatDraft } from './chatDraft';
import type { ChatFeed } from './chatFeed';

/** As long as the draft: the player may look elsewhere before they try again. */
const sendKeyed = openKeyedSender();

const change = useChatDraft.setState;

/** What the player is writing. It stays until the server has taken it. */
export function useChatComposer(feed: ChatFeed) {
  const { text, attachment, answered } = useChatDraft();
  const { isBusy, run } = useSingleRequest();
  const words = text.trim();

  const post = async () => {
    if (!words && !attachment) return;
    feed.tellError('');
    const content = {
      text: words,
      ...(attachment && { moment: attachment.choice }),
      ...(answered && { replyTo: answered.id }),
    };
    await sendKeyed(content, (requestId) => postChatMessage({ ...content, requestId }));
    change(EMPTY_CHAT_DRAFT);
    feed.setPinned(true);
    if (!feed.store.getState().isConnected) await feed.load();
  };

  return {
    text,
    attachment,
    answered,
    change,
    canSend: words !== '' || attachment !== null,
    isSending: isBusy,
    send: () =>
      run(post, (failure) =>
        feed.tellError(serverErrorText(failure, 'Não foi possível enviar. Tente novamente.')),
      ),
  };
}
