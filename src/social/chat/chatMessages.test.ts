import {
  compareChatMessages,
  mergeChatMessage,
  readChatMessage,
  readChatPage,
  type ChatMessage,
} from './chatMessages';

const message = (second: number, id = `m${second}`): ChatMessage =>
  readChatMessage({ id, createdAt: `2027-01-01T12:00:${String(second).padStart(2, '0')}.000Z`, text: 'oi' })!;

const ids = (messages: readonly ChatMessage[]) => messages.map(({ id }) => id);

test('messages stand in the order in which they were written, each once', () => {
  const held = [message(1), message(3)];
  expect(ids(mergeChatMessage(held, message(2), true).messages)).toEqual(['m1', 'm2', 'm3']);
  const again = mergeChatMessage(held, { ...message(3), text: 'outra' }, true);
  expect(again).toEqual({ messages: held, added: false });
  expect(compareChatMessages(message(1, 'a'), message(1, 'b'))).toBeLessThan(0);
});

test('a full window follows the newest message, or stays where the player reads', () => {
  const held = [message(1), message(2), message(3)];
  expect(ids(mergeChatMessage(held, message(4), true, 3).messages)).toEqual(['m2', 'm3', 'm4']);
  expect(mergeChatMessage(held, message(4), false, 3)).toEqual({ messages: held, added: false });
});

test('what is no message is left out of a page, and what is no field gets its default', () => {
  const page = readChatPage({
    messages: [
      null,
      7,
      { id: 'a' },
      { id: 'b', createdAt: 'x', author: 'Ana', replyTo: [], media: { url: 3 } },
    ],
    hasMore: 'yes',
  });
  expect(page).toMatchObject({ hasMore: false, nextBefore: '' });
  expect(page.messages).toMatchObject([
    { id: 'b', text: '', author: { id: '', name: 'Jogador' }, official: false, media: undefined },
  ]);
});
