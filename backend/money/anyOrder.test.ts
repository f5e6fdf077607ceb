import { spendMoney } from '../testing/moneyWorld';

test.each([1, 2, 3])(
  'in whatever order money moves, no cent appears or is lost, and no limit is passed (%d)',
  async (seed) => {
    const { faults, done } = await spendMoney({ steps: 300, seed });
    expect(faults).toEqual([]);
    expect(done).toMatchObject({
      'paid matches': expect.any(Number) as number,
      withdrawals: expect.any(Number) as number,
    });
  },
);
