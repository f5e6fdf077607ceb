import { api } from '../../services/api';
import { readChatPage, type ChatPage, type ChatPostRequest } from './chatMessages';

/** The newest messages, or those before a cursor that an earlier page gave. */
export async function fetchChatPage(before?: string): Promise<ChatPage> {
  const { data } = await api.get('/social/chat', before ? { params: { before } } : undefined);
  return readChatPage(data);
}

export async function postChatMessage(message: ChatPostRequest): Promise<void> {
  await api.post('/social/chat', message);
}
