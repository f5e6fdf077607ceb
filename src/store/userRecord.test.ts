import { toPublicUserCache } from './userCache';
import { mergeUserWithLocalAvatar, type UserRecord } from './userRecord';

const COMPOSED = 'https://api.example/api/v1/cosmetics/appearance/7.png';

test.each([
  ['a picture from elsewhere', { avatar: 'https://pictures.example/me.png' }, undefined],
  ['a managed one', { avatar: '/cosmetics/items/7.png' }, '/cosmetics/items/7.png'],
  [
    'a composed one over any other',
    { avatar: '/cosmetics/items/7.png', appearance: { composedUrl: COMPOSED } },
    COMPOSED,
  ],
  ['none', { appearance: {} }, undefined],
])('of %s', (_, looks, avatar) => {
  const user = mergeUserWithLocalAvatar<UserRecord>({ id: 'ana', ...looks });
  expect(user.avatar).toBe(avatar);
  expect(user.id).toBe('ana');
});

test('the device remembers no money, no contact data and no documents', () => {
  const cache = toPublicUserCache({
    id: 'ana',
    name: 'Ana',
    email: 'ana@jogo.example',
    phone: '+5511999990000',
    cpf: '12345678909',
    wallet: { real_balance: 50 },
    credentials_required: true,
  });
  expect(cache).toEqual({
    id: 'ana',
    name: 'Ana',
    credentials_required: true,
    cpf_verified: false,
    phone_verified: false,
  });
});
