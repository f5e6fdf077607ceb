import { useRef, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { keyForContent, type ContentKey } from '../../services/idempotencyKeys';
import { serverErrorText } from '../../utils/serverErrorText';
import { postChatMessage } from './chatApi';
import type { ChatMessage } from './chatMessages';
import type { MomentChoice, SharedMomentMedia } from '../moments/moments';
import type { ChatFeed } from './chatFeed';

interface Attachment {
  choice: MomentChoice;
  media: SharedMomentMedia;
}

/** What the player is writing. It stays until the server has taken it. */
export function useChatComposer(feed: ChatFeed, answered: ChatMessage | null, endAnswer: () => void) {
  const [text, setText] = useState('');
  const [attachment, setAttachment] = useState<Attachment | null>(null);
  const sendKey = useRef<ContentKey | null>(null);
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
    sendKey.current = keyForContent(sendKey.current, JSON.stringify(content));
    await postChatMessage({ ...content, requestId: sendKey.current.key });
    sendKey.current = null;
    setText('');
    setAttachment(null);
    endAnswer();
    feed.setPinned(true);
    if (!feed.store.getState().isConnected) await feed.load();
  };

  return {
    text,
    setText,
    attachment,
    attach: (choice: MomentChoice, media: SharedMomentMedia) => setAttachment({ choice, media }),
    detach: () => setAttachment(null),
    canSend: words !== '' || attachment !== null,
    isSending: isBusy,
    send: () =>
      run(post, (failure) =>
        feed.tellError(serverErrorText(failure, 'Não foi possível enviar. Tente novamente.')),
      ),
  };
}
