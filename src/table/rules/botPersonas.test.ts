import { botAvatarIndex, resolveBotDisplayName, tablePlayerName } from './botPersonas';

test('a bot has the same name and picture on every device', () => {
  expect(resolveBotDisplayName({ userId: 'bot', isBot: true, name: 'Pedro' })).toBe('Caio · IA');
  expect(resolveBotDisplayName({ userId: '', isBot: true })).toBe('Caio · IA');
  expect(botAvatarIndex('bot')).toBe(2);
});

test.each([
  [{ userId: 'bot', isBot: true, name: 'Zeca · IA' }, 'Zeca · IA'],
  [{ userId: 'bot', isBot: false, name: 'Ana' }, 'Ana'],
  [{ userId: 'bot', isBot: false, name: '' }, 'Jogador'],
  [undefined, 'Jogador'],
])('%o is called %s', (player, name) => {
  expect(tablePlayerName(player, 'Jogador')).toBe(name);
});
