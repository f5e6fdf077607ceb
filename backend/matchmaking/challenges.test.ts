/*
 * Follows a private invite through its possible ends: played, declined, cancelled, expired or
 * refused. The tests share one opening with a host, a guest and a token, whose helpers turn a
 * thrown error into its code, so that several outcomes fit in one list and undefined means that
 * the call went through. Time moves only when a test advances the clock, which makes deadlines
 * exact to the millisecond.
 */
import type { AccountChanges } from '../accounts/accounts';
import type { ApiError } from '../http/errors';
import { settings } from '../settings';
import { FREE, openLobby, PAID } from '../testing/openLobby';

/** Ana has invited a friend, and Bia has the link. */
async function openInvite(guest?: AccountChanges) {
  const lobby = await openLobby();
  const { challenges } = lobby.service;
  // The account changes apply to the guest alone, so the host can always open the invite.
  const [ana, bia] = [await lobby.newPlayer(), await lobby.newPlayer(guest)];
  const { token } = challenges.create(ana.id);
  /** The code of the refusal, if there is one. */
  const tryTo = (action: () => unknown) => {
    try {
      return void action();
    } catch (error) {
      return (error as ApiError).code;
    }
  };
  const accept = (player = bia) => tryTo(() => challenges.accept(player.id, token));
  const cancel = (player = ana) => tryTo(() => challenges.cancel(player.id, token));
  const read = (player = bia) => tryTo(() => challenges.read(player.id, token));
  return { ...lobby, challenges, ana, bia, token, accept, cancel, read };
}

test('the friend accepts, the host confirms, and both sit at a table of their own', async () => {
  const { challenges, ana, bia, token, accept, read } = await openInvite();
  // Asking again while the invite is open gives the same one back.
  expect(challenges.create(ana.id).token).toBe(token);
  expect(accept()).toBeUndefined();
  // Accepting twice is harmless for the same guest: the second call only returns the current view
  // and proposes nothing new.
  expect(accept()).toBeUndefined();
  const { id: gameId } = ana.proposal()!;
  const accepted = { token, gameId, status: 'PENDING', guestAccepted: true };
  expect(ana.payloads['challenge:updated']).toMatchObject({ ...accepted, isCreator: true, isGuest: false });
  expect(challenges.read(bia.id, token)).toMatchObject({ ...accepted, isCreator: false, isGuest: true });
  // The guest's acceptance counts already, so only the host's is still awaited.
  expect(ana.payloads['match:proposed']).toMatchObject({ privateInvite: true, acceptedUserIds: [bia.id] });

  ana.accept();
  for (const player of [ana, bia])
    expect(player.payloads['challenge:matched']).toMatchObject({ token, gameId, status: 'MATCHED' });
  const match = ana.match()!;
  // The match takes over the id that was announced when the friend accepted.
  expect([match.id, bia.match()]).toEqual([gameId, match]);
  expect(match.agreement.sync(ana.id).canPropose).toBe(false);
  expect(challenges.read(bia.id, token)).toMatchObject({ gameId, status: 'MATCHED' });
  // With two at the table, one leaving ends the match. That marks the invite as played, which both
  // then read as NOT_FOUND.
  match.leave(bia.id);
  expect([read(), read(ana)]).toEqual(['NOT_FOUND', 'NOT_FOUND']);
  expect(ana.payloads['game:ended']).toMatchObject({ isPrivate: true, winnerId: ana.id });
  expect([challenges.mine(ana.id), challenges.create(ana.id).token === token]).toEqual([null, false]);
});

test.each(['the host declines', 'the friend declines', 'the host cancels', 'nobody confirms'])(
  'when %s after the invite was accepted, it is over for both',
  async (what) => {
    const { clock, challenges, ana, bia, token, accept, cancel, read } = await openInvite();
    accept();
    if (what === 'the host declines') ana.decline();
    else if (what === 'the friend declines') bia.decline();
    else if (what === 'the host cancels') cancel();
    else clock.advance(settings.proposalMs);
    // Even the host's cancelling reads "declined" here: once a friend has accepted, it goes
    // through the proposal instead of ending the invite directly.
    const reason = what === 'nobody confirms' ? 'expired' : 'declined';
    for (const player of [ana, bia])
      expect([player.payloads['challenge:cancelled'], player.proposal()]).toEqual([{ token, reason }, null]);
    expect([challenges.mine(ana.id), read(), accept()]).toEqual([null, 'CANCELLED', 'CANCELLED']);
  },
);

test('an invite that nobody follows expires, and one that is cancelled does not', async () => {
  const { clock, challenges, ana, token, cancel, accept } = await openInvite();
  // One millisecond before the deadline the invite is still open, and the next one ends it.
  clock.advance(settings.challengeLifeMs - 1);
  expect(challenges.mine(ana.id)).toMatchObject({ token, remainingMs: 1 });
  clock.advance(1);
  expect(ana.payloads['challenge:expired']).toEqual({ token });
  // Cancelling what has expired is silently accepted, while accepting it is refused.
  expect([challenges.mine(ana.id), accept(), cancel()]).toEqual([null, 'EXPIRED', undefined]);

  const next = challenges.create(ana.id);
  challenges.cancel(ana.id, next.token);
  // A whole lifetime passes after the cancelling. Had its timer survived, the last
  // "challenge:expired" would carry the second token instead of the first.
  clock.advance(settings.challengeLifeMs);
  expect(ana.payloads['challenge:cancelled']).toEqual({ token: next.token, reason: 'cancelled' });
  expect(ana.payloads['challenge:expired']).toEqual({ token });
});

test('others neither cancel an invite nor follow one that is taken', async () => {
  const { challenges, newPlayer, ana, bia, accept, cancel, read } = await openInvite();
  const caio = await newPlayer();
  // Only the host may cancel, and the guest gets the same answer as for an unknown token.
  expect([cancel(bia), accept(ana)]).toEqual(['INVALID', 'SELF']);
  accept();
  // Once Bia has accepted, the link is closed to Caio, but Ana can still read it.
  expect([accept(caio), read(caio), read(ana), cancel(caio)]).toEqual([
    'OCCUPIED',
    'OCCUPIED',
    undefined,
    'INVALID',
  ]);
  ana.accept();
  expect(cancel()).toBe('ALREADY_STARTED');
  expect(() => challenges.read(bia.id, 'guessed')).toThrow('inválido');
});

test.each<[string, AccountChanges]>([
  ['EMAIL_VERIFICATION_REQUIRED', { emailVerified: false }],
  ['NICKNAME_CHANGE_REQUIRED', { nicknameChangeRequired: true }],
  ['PROFILE_INCOMPLETE', { profileComplete: false }],
])('%s keeps a player from inviting and from accepting', async (code, account) => {
  const { challenges, bia, accept } = await openInvite(account);
  // The code of the account's refusal reaches the guest unchanged, as it does when creating an
  // invite.
  expect(accept()).toBe(code);
  expect(() => challenges.create(bia.id)).toThrow(expect.objectContaining({ code }));
});

test('nobody is called away from a table or into two matches', async () => {
  const { service, clock, newPlayer, ana, bia, accept } = await openInvite();
  // With the house away, Bia's paid search stays in the queue and makes her busy.
  service.queue.sendHouse(false);
  bia.search(PAID);
  expect(accept()).toBe('ALREADY_BUSY');
  service.queue.leave(bia.id);

  // The host searches on while the friend is awaited.
  ana.search(FREE);
  const caio = await newPlayer();
  caio.search(FREE);
  // Caio's search has met Ana's, so she now sits at another table and cannot be proposed a second
  // match.
  expect([ana.rivals(), accept()]).toEqual([[caio.id], 'HOST_BUSY']);
  ana.match()?.leave(ana.id);

  ana.search(FREE);
  // A host who merely searches does not hinder the friend. The proposal then takes her out of
  // reach of Caio, who wants the same free game.
  expect(accept()).toBeUndefined();
  caio.search(FREE);
  expect([ana.search(PAID), bia.search(PAID)]).toEqual(['MATCH_PENDING', 'MATCH_PENDING']);
  ana.accept();
  // Even after the house's pause Caio has no match, since Ana is taken and the house is away.
  clock.advance(settings.housePauseMs);
  expect(ana.rivals()).toEqual([bia.id]);
  expect(caio.match()).toBeNull();
});
