import { apiUrl } from '../../../services/api';
import { resolvePlayerAvatarSource } from './playerAvatars';

test('a picture of one’s own comes first, then that of a bot’s persona', () => {
  const person = { userId: 'ana', isBot: false };
  const bot = { userId: 'bot', isBot: true };
  expect(resolvePlayerAvatarSource({ ...bot, avatarUrl: ' /media/1.png ' })).toEqual({
    uri: apiUrl('/media/1.png'),
  });
  expect(resolvePlayerAvatarSource({ ...bot, avatarUrl: '  ' })).toBe(
    require('../../../../assets/bots/bot-3.png'),
  );
  expect(resolvePlayerAvatarSource({ ...person, avatarUrl: '  ' })).toBeNull();
});
