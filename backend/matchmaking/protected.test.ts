import { excludeSelf } from '../accounts/selfExclusion';
import { FREE, openLobby, PAID } from '../testing/openLobby';

type Lobby = Awaited<ReturnType<typeof openLobby>>;

/** Ana protects herself; Bia wants to play with her. */
async function openPair() {
  const lobby = await openLobby();
  const [ana, bia] = [await lobby.newPlayer(), await lobby.newPlayer()];
  return { ...lobby, ana, bia };
}

const PROTECTIONS: readonly (readonly [string, (service: Lobby['service'], id: string) => void])[] = [
  ['pauses', ({ responsiblePlay }, id) => responsiblePlay.pause(id, 24)],
  ['has reached a limit', ({ responsiblePlay }, id) => responsiblePlay.setLossLimit(id, 'DAY', 0)],
  ['is excluded', (service, id) => excludeSelf(service, service.accounts.find(id)!, 'temporary')],
];

describe.each(PROTECTIONS)('who %s', (_name, protect) => {
  test('hears of no paid table that waits for company', async () => {
    const { service, clock, newPlayer, ana, bia } = await openPair();
    const caio = await newPlayer();
    service.liquidityAlerts.turnOn(ana.id, [5], 3_600_000);
    protect(service, ana.id);
    for (const { id } of [ana, caio]) service.lobbyNews.tell(id, 'queue');
    bia.search(PAID);
    clock.advance(2000);
    expect(caio.payloads['queue:waiting-players']).toHaveLength(1);
    // Who is excluded has no connection any more.
    expect(ana.payloads['queue:waiting-players'] ?? []).toEqual([]);
    expect(service.openTables.noticeFor(bia.id)).toBeNull();
  });

  test('searches for money on no other device either, and keeps nobody waiting', async () => {
    const { service, ana, bia } = await openPair();
    ana.search(PAID, {});
    protect(service, ana.id);
    expect(service.queue.searches()).toEqual([]);
    bia.search(PAID, {});
    expect(bia.proposal()).toBeNull();
  });

  test('is challenged for no money, which looks like a challenge that nobody answers', async () => {
    const { service, clock, newPlayer, ana, bia } = await openPair();
    const caio = await newPlayer();
    const { challenges } = service.social;
    protect(service, ana.id);

    /** All that Bia finds out. */
    const ask = (toId: string) => {
      const found: unknown[] = [];
      const look = () => {
        const { id: _id, to: _to, ...outgoing } = challenges.list(bia.id).outgoing!;
        found.push(outgoing, bia.payloads['social:challenge:changed']);
        delete bia.payloads['social:challenge:changed'];
      };
      const send = () => challenges.send({ id: bia.id }, { toId, ...PAID });
      for (const then of [send, () => clock.advance(60_000), send, () => clock.advance(60_000), send]) {
        then();
        look();
      }
      challenges.cancel(bia.id, challenges.list(bia.id).outgoing!.id);
      look();
      return found;
    };
    expect(ask(ana.id)).toEqual(ask(caio.id));
    expect(ana.payloads).not.toHaveProperty('social:challenge:changed');
    expect(caio.payloads).toHaveProperty('social:challenge:changed');
  });

  test('sees an open challenge for money no more, and cannot accept it by its id', async () => {
    const { service, ana, bia } = await openPair();
    const { challenges } = service.social;
    const challenge = () => {
      try {
        challenges.send({ id: bia.id }, { toId: ana.id, ...PAID });
        return '';
      } catch (refusal) {
        return (refusal as Error).message;
      }
    };
    challenge();
    const [{ id }] = challenges.list(ana.id).incoming;
    protect(service, ana.id);
    expect(challenges.list(ana.id).incoming).toEqual([]);
    expect(() => challenges.accept({ id: ana.id }, id)).toThrow();
    expect(bia.proposal()).toBeNull();
    // As without an answer, or after any other refusal.
    expect([
      ['PENDING', ''],
      ['DECLINED', 'Esta pessoa não está recebendo desafios agora.'],
    ]).toContainEqual([challenges.list(bia.id).outgoing?.status, challenge()]);
  });
});

test('a proposal for money ends with the pause of one of its players, a free one goes on', async () => {
  for (const [wish, isOpen] of [
    [PAID, false],
    [FREE, true],
  ] as const) {
    const { service, ana, bia } = await openPair();
    ana.search(wish, {});
    bia.search(wish, {});
    ana.accept();
    service.responsiblePlay.pause(ana.id, 24);
    expect(Boolean(bia.proposal())).toBe(isOpen);
  }
});

describe('who holds the phone of somebody else', () => {
  /** Bia's phone loses to Ana as fast as a thief can. */
  async function loseByChallenges() {
    const { service, clock, ana, bia } = await openPair();
    const { challenges } = service.social;
    const lose = () => {
      challenges.send({ id: bia.id }, { toId: ana.id, mode: 'INDIVIDUAL_1V1', betAmount: 2 });
      challenges.accept({ id: ana.id }, challenges.list(ana.id).incoming[0].id);
      bia.accept();
      ana.accept();
      const match = bia.match()!;
      match.enter(ana.id);
      match.enter(bia.id);
      match.leave(bia.id);
    };
    for (let lost = 0; lost < 3; lost += 1) lose();
    return { clock, ana, bia, lose };
  }

  test('loses three paid matches of a day to an accomplice, and no fourth', async () => {
    const { ana, bia, lose } = await loseByChallenges();
    expect(lose).toThrow('Vocês já deixaram três partidas valendo dinheiro hoje.');
    expect(bia.balance()).toBe(400);
    ana.search(PAID, {});
    bia.search({ ...PAID, betAmount: 2 }, {});
    ana.search({ ...PAID, betAmount: 2 }, {});
    expect(bia.proposal()).toBeNull();
  });

  test('can try again on the next day only', async () => {
    const { clock, lose } = await loseByChallenges();
    clock.advance(24 * 3_600_000);
    expect(lose).not.toThrow();
  });
});

test('a bonus is no stake among friends, who could turn it into money', async () => {
  const { service, ana, bia } = await openPair();
  const { bonuses, ledger, social } = service;
  bonuses.grant(bia.id, 1000, 'coupon');
  const challenge = (betAmount: number) =>
    social.challenges.send({ id: bia.id }, { toId: ana.id, mode: 'INDIVIDUAL_1V1', betAmount });
  ledger.book({ playerId: bia.id, purse: 'real', cents: -900, kind: 'withdrawal' }, 'out');
  expect(() => challenge(5)).toThrow('Em desafios vale só o saldo real, sem o bônus.');

  ledger.book({ playerId: bia.id, purse: 'real', cents: 900, kind: 'deposit' }, 'in');
  challenge(5);
  social.challenges.accept({ id: ana.id }, social.challenges.list(ana.id).incoming[0].id);
  bia.accept();
  ana.accept();
  expect([ledger.balanceCents(bia.id, 'bonus'), bia.balance()]).toEqual([1000, 500]);
});
