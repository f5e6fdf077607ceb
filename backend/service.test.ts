import { openLobby, PAID } from './testing/openLobby';

test.each(['BANNED', 'CLOSED'] as const)('nobody waits for a player who is %s', async (status) => {
  const { service, newPlayer } = await openLobby();
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  const { token } = service.challenges.create(ana.id);
  ana.search(PAID, {});
  bia.search(PAID, {});
  expect(bia.proposal()).not.toBeNull();
  service.accounts.change(ana.id, { status });
  expect([bia.proposal(), bia.payloads['match:cancelled'].reason]).toEqual([null, 'declined']);
  expect(() => service.challenges.read(bia.id, token)).toThrow('cancelado');
});
