import type { AgreementView } from '../../src/table/session/agreement/agreement';
import { openTable } from '../testing/openTable';

function openPaidTable() {
  const table = openTable('INDIVIDUAL_1V1', { betCents: 500, targetScore: 99 });
  const { agreement } = table.match;
  const propose = (playerId: string) => agreement.propose(playerId, agreement.quote(playerId).quote?.quoteId);
  const canPropose = () => ['p0', 'p1'].map((id) => agreement.sync(id).canPropose);
  const lastOffer = (playerId: string) => table.heard(playerId, 'agreement:offer').at(-1);
  return { ...table, agreement, propose, canPropose, lastOffer };
}

test('both see the offer from their own side, and what has become of it for a moment', () => {
  const { agreement, clock, propose, canPropose, heard, lastOffer } = openPaidTable();
  const offerId = propose('p0').view?.offerId;
  expect(lastOffer('p0')).toMatchObject({ offerId, role: 'proposer', youNetCents: 450 });
  expect(lastOffer('p1')).toMatchObject({ offerId, role: 'recipient', opponentNetCents: 450 });
  expect(agreement.sync('p1').view).toEqual(lastOffer('p1'));
  expect(canPropose()).toEqual([false, false]);

  // Neither can answer for the other.
  expect(agreement.answer('p0', offerId, 'ACCEPTED').ok).toBe(false);
  expect(agreement.answer('p1', offerId, 'CANCELLED').ok).toBe(false);
  expect(agreement.answer('p1', offerId, 'DECLINED')).toMatchObject({
    ok: true,
    view: { status: 'DECLINED' },
  });
  expect(lastOffer('p0')).toMatchObject({ offerId, status: 'DECLINED' });
  // Too late to change one's mind.
  expect(agreement.answer('p1', offerId, 'ACCEPTED')).toMatchObject({
    ok: false,
    view: { status: 'DECLINED' },
  });
  clock.advance(4000);
  expect(heard('p0', 'agreement:clear')).toMatchObject([{ offerId }]);
  // Who has asked waits for the next round.
  expect(canPropose()).toEqual([false, true]);
});

test('an offer that nobody answers expires, and cannot be accepted any more', () => {
  const { match, agreement, clock, propose, lastOffer } = openPaidTable();
  const { offerId, expiresAt } = propose('p0').view as AgreementView;
  expect(Date.parse(expiresAt)).toBe(clock.now() + 30_000);
  clock.advance(30_000);
  expect(lastOffer('p0')).toMatchObject({ status: 'EXPIRED' });
  expect(agreement.answer('p1', offerId, 'ACCEPTED').ok).toBe(false);
  expect(match.stage).toBe('playing');
});

test('an offer and a quote end with the score that they were made for', () => {
  const { match, agreement, clock, propose, canPropose, playRound, heard } = openPaidTable();
  const { quote } = agreement.quote('p1');
  const offerId = propose('p0').view?.offerId;
  while (!playRound().points) clock.advance(7000);
  expect(heard('p1', 'agreement:clear')).toMatchObject([{ offerId }]);
  expect(agreement.answer('p1', offerId, 'ACCEPTED')).toEqual({ ok: false, code: 'OFFER_GONE' });
  expect(canPropose()).toEqual([false, false]);
  clock.advance(7000);
  expect(canPropose()).toEqual([true, true]);
  expect(agreement.propose('p1', quote?.quoteId)).toEqual({ ok: false, code: 'STALE_QUOTE' });
  expect(match.stage).toBe('playing');
});

test('an offer ends with the match, and nothing of it is left', () => {
  const { match, agreement, clock, propose, heard } = openPaidTable();
  const offerId = propose('p0').view?.offerId;
  match.leave('p0');
  expect(agreement.answer('p1', offerId, 'ACCEPTED').ok).toBe(false);
  expect(heard('p1', 'agreement:clear')).toHaveLength(1);
  expect(match).toMatchObject({ winnerTeam: 2, agreedShares: null });
  expect(clock.waiting()).toBe(0);
});

test.each(['FFA_4P', 'DOUBLES_2V2'] as const)('nobody can propose in %s', (mode) => {
  const { agreement } = openTable(mode).match;
  expect(agreement.sync('p0')).toEqual({ view: null, canPropose: false });
  expect(agreement.quote('p0').ok).toBe(false);
  expect(agreement.propose('p0', '0:0:0:0').ok).toBe(false);
});
