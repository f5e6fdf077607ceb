import { paidLobbyBlock, readProtection } from './paidPlayProtection';

const ATTENTION = 'Mesa indisponível no momento.';
const PAUSED = 'Novas partidas pagas estão indisponíveis no momento. Saques continuam disponíveis.';
const CAPPED = 'Esta entrada está acima do limite temporário da sua proteção.';

const limit = (ratio: number) => ({ period: 'DAY', usage: { ratio } });

test.each<[string, unknown, (string | null)[]]>([
  ['nothing that could be read', null, [null, null, null, null]],
  ['a pause without words', { state: 'PAUSED', message: '' }, [null, PAUSED, PAUSED, PAUSED]],
  [
    'a review with words',
    { state: 'MANUAL_REVIEW', message: null, limitWarning: 'Oi' },
    [null, 'Oi', 'Oi', 'Oi'],
  ],
  ['a limit that is reached', { lossLimits: [limit(0.2), limit(1)] }, [null, PAUSED, PAUSED, PAUSED]],
  ['a limit that is not', { lossLimits: [limit(0.99), null] }, [null, null, null, null]],
  ['a cap', { state: 'RESTRICTED', stakeCapBrl: 10 }, [null, null, CAPPED, CAPPED]],
  ['a restriction without a cap', { state: 'RESTRICTED', stakeCapBrl: null }, [null, null, null, null]],
  ['a cap that does not hold', { state: 'CLEAR', stakeCapBrl: 2 }, [null, null, null, null]],
  [
    'attention to one stake in a pause',
    { state: 'PAUSED', attentionBlock: { active: true } },
    [null, PAUSED, PAUSED, ATTENTION],
  ],
  [
    'attention to another stake',
    { attentionBlock: { active: true, blockedStakeBrl: 10 } },
    [null, ATTENTION, null, null],
  ],
])('%s blocks the right ones of the stakes 0, 10, 10.01 and 25', (_, reply, blocks) => {
  const protection = readProtection(reply);
  expect([0, 10, 10.01, 25].map((stake) => paidLobbyBlock(protection, stake))).toEqual(blocks);
});

test('before the first reply nothing is blocked', () => {
  expect(paidLobbyBlock(null, 25)).toBeNull();
});

test.each([
  [{ show: true, message: 'Que tal?' }, 'Que tal?'],
  [{ show: true }, null],
  [{ show: 'true', message: 'Que tal?' }, null],
  [undefined, null],
])('a pause suggestion %j reads as %j', (pauseSuggestion, message) => {
  expect(readProtection({ pauseSuggestion }).pauseSuggestion).toBe(message);
});

test('the server speaks first of a pause, then of a limit, and its word on either is kept whole', () => {
  expect(
    readProtection({
      mode: 'ENFORCE',
      message: '',
      limitWarning: 'Restam R$ 5,00.',
      pauseUntil: '2027-01-15T02:30:00Z',
      lossLimits: [
        null,
        {
          period: 'WEEK',
          activeLimitCents: 0,
          pendingLimitCents: 5000,
          limitEffectiveAt: '2027-01-15T02:30:00Z',
        },
      ],
    }),
  ).toMatchObject({
    hasLimits: true,
    message: 'Restam R$ 5,00.',
    credit: '',
    pausedUntil: '14/01/2027, 23:30:00',
    lossLimits: {
      DAY: { active: null, pending: null, pendingFrom: '' },
      WEEK: { active: 0, pending: 5000, pendingFrom: '14/01/2027, 23:30:00' },
    },
  });
});
