import { settings } from '../settings';
import { FREE, openLobby, PAID } from '../testing/openLobby';

const FROM_LOBBY = {};

/** Two players who have met at a paid table, and have not said anything yet. */
async function openProposal() {
  const lobby = await openLobby();
  lobby.service.queue.sendHouse(false);
  const [ana, bia] = await Promise.all([lobby.newPlayer(), lobby.newPlayer()]);
  ana.search(PAID, FROM_LOBBY);
  bia.search(PAID, FROM_LOBBY);
  const gameId = ana.proposal()!.id;
  const forget = () => [ana, bia].forEach(({ heard }) => heard.splice(0));
  return { ...lobby, ana, bia, gameId, forget };
}

test('a table is proposed, and begins under the same id when all have accepted; only then they pay', async () => {
  const { clock, ana, bia, gameId, forget } = await openProposal();
  const deadlineAt = new Date(clock.now() + settings.proposalMs).toISOString();
  expect(ana.payloads['match:proposed']).toEqual({
    gameId,
    betAmount: 5,
    mode: 'INDIVIDUAL_1V1',
    deadlineAt,
    requiresDeviceAdmission: false,
    privateInvite: false,
    playerCount: 2,
    acceptedUserIds: [],
  });
  forget();
  ana.accept();
  ana.accept();
  expect(ana.payloads['match:accept:ack']).toEqual({ gameId, waiting: true });
  expect(bia.payloads['match:peer-accepted']).toEqual({
    gameId,
    acceptedUserId: ana.id,
    acceptedUserIds: [ana.id],
  });
  expect(bia.proposal()).toEqual({
    id: gameId,
    status: 'PENDING_ACCEPT',
    mode: 'INDIVIDUAL_1V1',
    betAmount: 5,
    acceptDeadlineAt: deadlineAt,
    requiresDeviceAdmission: false,
    isPrivate: false,
    acceptedUserIds: [ana.id],
  });
  expect([ana.balance(), bia.balance()]).toEqual([1000, 1000]);
  forget();
  bia.accept();
  expect(bia.heard).toEqual(['match:accept:ack', 'match:peer-accepted', 'game:found']);
  expect(bia.payloads['match:accept:ack']).toEqual({ gameId, waiting: false });
  expect([ana, bia].map((player) => [player.match()?.id, player.balance(), player.proposal()])).toEqual(
    Array(2).fill([gameId, 500, null]),
  );
  [ana, bia].forEach((player) => player.match()?.enter(player.id));
  clock.advance(settings.proposalMs);
  expect([...ana.heard, ...bia.heard]).not.toContain('match:cancelled');
});

test.each(['declined', 'expired'])(
  'a proposal that is %s ends for all, and nobody pays or waits',
  async (reason) => {
    const { service, clock, ana, bia, gameId, forget } = await openProposal();
    ana.accept();
    forget();
    // Also who has accepted may still decline.
    if (reason === 'declined') ana.decline();
    else clock.advance(settings.proposalMs);
    for (const player of [ana, bia]) {
      expect(player.payloads['match:cancelled']).toEqual({ gameId, reason, refunded: false });
      expect([player.balance(), player.proposal(), service.queue.find(player.id)]).toEqual([
        1000,
        null,
        null,
      ]);
    }
    expect(ana.heard).toEqual(
      reason === 'declined' ? ['match:declined', 'match:cancelled'] : ['match:cancelled'],
    );
  },
);

test('money that went elsewhere since keeps the match from beginning, and everybody from paying', async () => {
  const { service, ana, bia, gameId, forget } = await openProposal();
  ana.accept();
  service.ledger.book({ playerId: ana.id, purse: 'real', cents: -900, kind: 'withdrawal' }, 'gone');
  forget();
  bia.accept();
  // Bia does not learn what Ana has.
  expect(bia.payloads['match:error']).toMatchObject({ gameId, code: 'NOT_STARTED' });
  expect([ana.heard, bia.heard]).toEqual([['match:cancelled'], ['match:error', 'match:cancelled']]);
  expect(ana.payloads['match:cancelled'].reason).toBe('entry_charge_failed');
  expect([ana.balance(), bia.balance(), bia.match()]).toEqual([100, 1000, null]);
});

test('answers that come late or again, and those of strangers, change nothing and are answered', async () => {
  const { service, newPlayer, ana, bia, gameId, forget } = await openProposal();
  const { proposals } = service;
  const caio = await newPlayer();
  proposals.accept(caio.id, gameId);
  proposals.decline(caio.id, gameId);
  proposals.accept(ana.id, 'another');
  proposals.decline(ana.id, undefined);
  expect(caio.heard).toEqual(['match:error', 'match:decline:error']);
  expect(ana.heard.slice(-2)).toEqual(['match:error', 'match:decline:error']);
  expect(ana.proposal()?.acceptedUserIds).toEqual([]);

  ana.accept();
  bia.accept();
  forget();
  proposals.accept(ana.id, gameId);
  proposals.decline(bia.id, gameId);
  expect(ana.heard).toEqual(['match:accept:ack', 'game:found']);
  expect(bia.heard).toEqual(['match:decline:error', 'game:found']);
  expect(bia.payloads['match:decline:error'].code).toBe('ALREADY_STARTED');
  expect([ana.balance(), bia.balance()]).toEqual([500, 500]);
});

test('who loses the line hears on the next one what became of the proposal', async () => {
  const { clock, ana, bia, gameId, service, forget } = await openProposal();
  ana.drop();
  forget();
  ana.connect();
  expect(ana.heard).toEqual(['match:proposed']);
  ana.accept();
  ana.drop();
  bia.decline();
  forget();
  ana.connect();
  expect(ana.heard).toEqual(['match:cancelled']);
  // Its first answer was lost.
  forget();
  service.proposals.decline(bia.id, gameId);
  expect(bia.heard).toEqual(['match:declined', 'match:cancelled']);
  clock.advance(settings.proposalMs);
  expect(ana.balance()).toBe(1000);
});

test('a house player confirms after a short think', async () => {
  const { clock, newPlayer } = await openLobby();
  const ana = await newPlayer();
  ana.search(FREE, FROM_LOBBY);
  clock.advance(settings.housePauseMs);
  ana.accept();
  expect(ana.payloads['match:accept:ack'].waiting).toBe(true);
  clock.advance(4000);
  expect(ana.heard.at(-1)).toBe('game:found');
});

test('who searches from a table is not asked, hears when it comes to nothing, and can still give up', async () => {
  const { service, newPlayer } = await openLobby();
  service.queue.sendHouse(false);
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  const meet = () => {
    ana.search(PAID);
    bia.search(PAID, FROM_LOBBY);
    expect(bia.proposal()?.acceptedUserIds).toEqual([ana.id]);
  };
  meet();
  // After a reconnect the table repeats its request.
  expect(ana.search(PAID)).toBeUndefined();
  bia.decline();
  expect(ana.heard.at(-1)).toBe('queue:expired');
  meet();
  service.queue.leave(ana.id);
  expect(bia.payloads['match:cancelled'].reason).toBe('declined');
  meet();
  bia.accept();
  expect(ana.rivals()).toEqual([bia.id]);
});
