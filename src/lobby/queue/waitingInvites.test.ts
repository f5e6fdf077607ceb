import { acceptWaitingInvites } from './waitingInvites';

const SOLO = { mode: 'INDIVIDUAL_1V1', betAmount: 5 };
const FOUR = { mode: 'FFA_4P', betAmount: 2 };

test.each<[string, unknown, object[]]>([
  ['no list', undefined, []],
  ['something else than a player', ['x', null, 3], []],
  ['one player without a list', SOLO, [{ betAmount: 5, allowPieceDraw: false }]],
  ['a mode that the lobby does not know', { ...SOLO, mode: 'CUP_1V1' }, []],
  ['a free table', { ...SOLO, betAmount: 0 }, [{ betAmount: 0 }]],
  ['a stake below the least', { ...SOLO, betAmount: 1.99 }, []],
  ['a stake that is rounded up to the least', { ...SOLO, betAmount: 1.996 }, [{ betAmount: 2 }]],
  ['a stake as a text', { ...SOLO, betAmount: '2.5' }, [{ betAmount: 2.5 }]],
  ...[' ', 'abc', -2, Infinity, null, [5]].map((betAmount): [string, unknown, object[]] => [
    `the stake ${betAmount}`,
    { ...SOLO, betAmount },
    [],
  ]),
  [
    'the same table twice, with and without buying tiles',
    [
      { ...SOLO, searchId: 'a' },
      { ...SOLO, allowPieceDraw: 1 },
      { ...SOLO, searchId: 'b' },
    ],
    [
      { searchId: 'a', allowPieceDraw: false },
      { searchId: undefined, allowPieceDraw: true },
    ],
  ],
  ['a name that is too long', { ...SOLO, searchId: 'x'.repeat(81) }, [{ searchId: undefined }]],
  [
    'a name with blanks around it',
    { ...SOLO, searchId: ` ${'x'.repeat(80)} ` },
    [{ searchId: 'x'.repeat(80) }],
  ],
  ['seats that are left', { ...FOUR, waitingCount: 3, requiredCount: 4 }, [{ seats: { taken: 3, all: 4 } }]],
  ['no seat that is left', { ...FOUR, waitingCount: 4, requiredCount: 4 }, [{ seats: undefined }]],
  ['seats at a table for two', { ...SOLO, waitingCount: 1, requiredCount: 2 }, [{ seats: undefined }]],
])('%s', (_, payload, invites) => {
  expect(acceptWaitingInvites(payload)).toEqual(invites.map((invite) => expect.objectContaining(invite)));
});
