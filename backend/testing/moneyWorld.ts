import type { FastifyInstance } from 'fastify';
import { exampleCpf } from '../accounts/exampleCpf';
import { DAY_MS, HOUR_MS, startOfDay } from '../calendar';
import { createHttpServer } from '../http/server';
import type { Match } from '../match/match';
import { toCents } from '../money/reais';
import { centsByMatch, HOUSE_ID } from '../money/stakes';
import { seededRandom } from '../seededRandom';
import { settings } from '../settings';
import { openLobby, PAID, VERIFIED } from './openLobby';

const PIN = '280495';

type LobbyPlayer = Awaited<ReturnType<Awaited<ReturnType<typeof openLobby>>['newPlayer']>>;
type Method = 'GET' | 'POST' | 'PATCH' | 'DELETE';
type Reply = Record<string, unknown> & { code?: string };

/** A player's app: what it remembers is gone when it starts anew. */
interface App extends LobbyPlayer {
  phone: string;
  cpf: string;
  /** One for each device: the player is signed in on two. */
  tokens: string[];
  /** The withdrawal that is asked for again until there is an answer. */
  unanswered: { amount: number; key: string } | null;
  /** As the player was told. */
  pausedUntil: number;
  lastMatch: Match | null;
  excludedUntil: number;
}

export interface MoneyReport {
  /** What went wrong, with the step. */
  faults: string[];
  /** How often each thing was done. */
  done: Record<string, number>;
}

interface Wanted {
  steps: number;
  seed: number;
  players?: number;
}

/**
 * People who pay in, play, withdraw, set limits and leave, in any order, with double taps, lost replies and apps that
 * start anew. The world keeps its own account of all that the bank sees, and compares.
 */
export async function spendMoney({ steps, seed, players = 8 }: Wanted): Promise<MoneyReport> {
  const { service, clock, newPlayer } = await openLobby();
  const { accounts, deposits, inbox, ledger, queue, sessions, withdrawals } = service;
  const server: FastifyInstance = await createHttpServer(service, 'no web app');
  const random = seededRandom(seed);
  const oneOf = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)];
  const faults: string[] = [];
  const done: Record<string, number> = {};
  const matches = new Set<Match>();
  /** Cents that came from outside, or went there. */
  let outside = 0;
  let step = 0;

  const complain = (fault: string) => faults.push(`step ${step}: ${fault}`);
  const count = (what: string) => (done[what] = (done[what] ?? 0) + 1);

  let joined = 0;
  const newPerson = () => ({ phone: `+55119${String(10_000_000 + joined)}`, cpf: exampleCpf() });

  const join = async (person = newPerson(), isKnown = true): Promise<App> => {
    joined += 1;
    const proofs = isKnown ? { ...VERIFIED, cpf: person.cpf } : { phoneVerified: true };
    const player = await newPlayer({ ...proofs, phone: person.phone });
    await accounts.setSecret(accounts.find(player.id)!, 'withdrawPin', PIN);
    outside += player.balance();
    return {
      ...player,
      ...person,
      tokens: [1, 2].map(() => sessions.open(player.id).accessToken),
      unanswered: null,
      lastMatch: null,
      pausedUntil: 0,
      excludedUntil: 0,
    };
  };

  const ask = async (app: App, method: Method, url: string, body?: object, key?: string) => {
    const device = random() < 0.7 ? 0 : 1;
    if (typeof sessions.check(app.tokens[device]) === 'string')
      app.tokens[device] = sessions.open(app.id).accessToken;
    const reply = await server.inject({
      method,
      url: `/api/v1${url}`,
      headers: { authorization: `Bearer ${app.tokens[device]}`, ...(key && { 'idempotency-key': key }) },
      ...(body && { payload: body }),
    });
    if (reply.statusCode >= 500) complain(`${method} ${url} gave ${reply.statusCode}`);
    return { ok: reply.statusCode < 300, body: reply.json<Reply>() };
  };

  const apps = await Promise.all(Array.from({ length: players }, () => join()));
  for (const { id } of accounts.all())
    if (!apps.some((app) => app.id === id)) outside += ledger.balanceCents(id, 'real');

  const purse = (id: string) => ledger.balanceCents(id, 'real') + ledger.balanceCents(id, 'bonus');
  const isAtPlay = (app: App) => service.gameOf(app.id) !== null;

  /** Whatever holds the player back: as told to the app, not as the service remembers it. */
  const mayNotPay = (app: App, why: string) => {
    if (clock.now() < app.excludedUntil) complain(`${why} during a self-exclusion`);
  };

  const deposit = async (app: App) => {
    const amount = oneOf([20, 25.5, 50, 100, 100, 19.99, 101]);
    const taps = random() < 0.2 ? 2 : 1;
    await Promise.all(Array.from({ length: taps }, () => ask(app, 'POST', '/wallet/deposit', { amount })));
    if (random() < 0.6) await payCharge(app);
  };

  const payCharge = async (app: App) => {
    const charge = deposits.open(app.id);
    if (!charge) return;
    const before = purse(app.id);
    for (let times = random() < 0.2 ? 2 : 1; times > 0; times -= 1)
      deposits.pay(app.id, oneOf(['own', 'own', 'withCoupon', 'thirdParty']));
    const { body } = await ask(app, 'GET', `/wallet/transaction/${charge.id}`);
    const bonus = toCents(Number(body.couponBonusAmount ?? 0));
    const came = body.status === 'COMPLETED' ? charge.cents + bonus : 0;
    if (purse(app.id) - before !== came)
      complain(`a payment of ${charge.cents} brought ${purse(app.id) - before}`);
    outside += came;
    if (came === 0) return;
    count('deposits paid');
    mayNotPay(app, 'a deposit');
    const { body: limits } = await ask(app, 'GET', '/wallet/deposit-limits');
    const paidToday = ledger
      .entriesOf(app.id)
      .filter(({ kind, at }) => kind === 'deposit' && at >= startOfDay(clock.now()))
      .reduce((sum, { cents }) => sum + cents, 0);
    const limit = Math.min(Number(limits.personalDailyLimitBRL ?? Infinity), Number(limits.dailyLimitBRL));
    if (paidToday > limit * 100) complain(`${paidToday} paid in on one day, over a limit of ${limit} reais`);
  };

  const withdraw = async (app: App) => {
    app.unanswered ??= { amount: oneOf([5, 12.34, purse(app.id) / 100, 4]), key: `withdrawal ${step}` };
    const { amount, key } = app.unanswered;
    const isNew = !withdrawals.find(app.id, key);
    const request = () =>
      ask(
        app,
        'POST',
        '/wallet/withdraw',
        { amount, pixKey: app.cpf, pin: random() < 0.9 ? PIN : '371905' },
        key,
      );
    const before = purse(app.id);
    const replies = await Promise.all(Array.from({ length: random() < 0.2 ? 2 : 1 }, request));
    const paidOut = replies.some(({ ok }) => ok) && isNew ? toCents(amount) : 0;
    if (before - purse(app.id) !== paidOut)
      complain(`a withdrawal of ${amount} took ${before - purse(app.id)}`);
    outside -= paidOut;
    if (paidOut > 0) count('withdrawals');
    const isReplyLost = random() < 0.2;
    if (!isReplyLost) app.unanswered = null;
  };

  const search = (app: App) => {
    app.search({ ...PAID, betAmount: oneOf([2, 5, 10, 25]) });
    // Before long house players come, and nobody waits for a player who stays away from the table.
    if (random() < 0.7) clock.advance(settings.housePauseMs);
  };

  const invite = async (app: App) => {
    const friend = oneOf(apps);
    const { body } = await ask(app, 'POST', '/game/challenges');
    const { token } = (body.challenge ?? {}) as { token?: string };
    if (!token) return;
    await ask(friend, 'POST', `/game/challenges/${token}/accept`);
    if (random() < 0.8) app.accept();
    else await ask(app, 'POST', `/game/challenges/${token}/cancel`);
  };

  /** A match has begun: nothing may have held the player back, and the limit covers the stake. */
  const checkStart = async (app: App, { rules }: Match) => {
    mayNotPay(app, 'a match');
    if (random() < 0.9) app.match()?.enter(app.id);
    if (rules.betCents === 0) return count('free matches');
    count('paid matches');
    if (clock.now() < app.pausedUntil) complain('a paid match during a pause');
    const { body } = await ask(app, 'GET', '/responsible-play/status');
    const [{ activeLimitCents: limit }] = body.lossLimits as { activeLimitCents: number | null }[];
    const today = [...centsByMatch(ledger, app.id, startOfDay(clock.now())).values()];
    const result = today.reduce((sum, cents) => sum + cents, 0);
    if (limit !== null && result < -limit)
      complain(`${-result} at risk on one day, over a limit of ${limit}`);
  };

  /** For money, and often given up at once. What was given as a bonus stays one. */
  const challengeFriend = async (app: App) => {
    const friend = oneOf(apps);
    const bonusOf = () => ledger.balanceCents(app.id, 'bonus');
    const before = bonusOf();
    const betAmount = oneOf([0, 2, 5, 25]);
    await ask(app, 'POST', '/social/challenges', {
      toId: friend.id,
      mode: 'INDIVIDUAL_1V1',
      betAmount,
      leaveQueue: true,
    });
    const { body } = await ask(friend, 'GET', '/social/challenges');
    for (const { id, from } of body.incoming as { id: string; from: { id: string } }[])
      if (from.id === app.id)
        await ask(friend, 'POST', `/social/challenges/${id}/accept`, { leaveQueue: true });
    app.accept();
    friend.accept();
    const match = app.match();
    if (!match || match !== friend.match()) return;
    count('friends met');
    if (bonusOf() !== before) complain(`a bonus of ${before} became ${bonusOf()} among friends`);
    if (random() < 0.5) return;
    match.people().forEach(({ id }) => match.enter(id));
    match.leave(app.id);
  };

  /** At some score, with both answering twice, and one of them leaving too late. */
  const agree = (match: Match) => {
    const [one, other] = match.people();
    match.scores[match.teamOf(one.id)] = Math.floor(random() * match.rules.targetScore);
    const { quote } = match.agreement.quote(one.id);
    const { view } = match.agreement.propose(one.id, quote?.quoteId);
    for (let times = 2; times > 0; times -= 1) match.agreement.answer(other.id, view?.offerId, 'ACCEPTED');
    match.leave(one.id);
    if (match.agreedShares) count('agreements');
  };

  const endMatch = (app: App) => {
    const match = app.match();
    if (!match) return;
    match.people().forEach(({ id }) => match.enter(id));
    if (random() < 0.2) return agree(match);
    if (random() < 0.7) for (const { id } of match.people()) match.scores[match.teamOf(id)] = 3;
    match.leave(random() < 0.5 ? app.id : match.people().find(({ id }) => id !== app.id)!.id);
  };

  const setLimit = async (app: App) => {
    const field = oneOf(['dailyLimitBRL', 'weeklyLimitBRL', 'monthlyLimitBRL']);
    await ask(app, 'PATCH', '/wallet/deposit-daily-limit', { [field]: oneOf([null, 20, 60, 500]) });
    const period = oneOf(['DAY', 'WEEK']);
    await ask(app, 'PATCH', '/responsible-play/loss-limits', {
      period,
      limitCents: oneOf([null, 500, 3000, 9000]),
    });
    if (random() < 0.3)
      await ask(app, 'PATCH', '/responsible-play/monthly-loss-budget', { limitBRL: oneOf([null, 30, 200]) });
  };

  const pause = async (app: App) => {
    const { body } = await ask(app, 'POST', '/responsible-play/voluntary-pause', { hours: 24 });
    app.pausedUntil = Math.max(app.pausedUntil, Date.parse(String(body.pauseUntil)));
  };

  /** On one device, whatever the other one is doing: a match may be played to its end, and no other begins. */
  const holdBack = async (app: App) => {
    if (random() < 0.7) await pause(app);
    else if ((await ask(app, 'POST', '/auth/self-exclusion', { type: 'temporary' })).ok)
      app.excludedUntil = clock.now() + 30 * DAY_MS;
    if (queue.searches().some(({ playerId, wish }) => playerId === app.id && wish.betAmount > 0))
      complain('a search for money goes on after a pause');
    if (Number(service.proposals.pendingFor(app.id)?.betAmount ?? 0) > 0)
      complain('a match for money is still proposed after a pause');
  };

  const closeAccount = async (app: App) => {
    if (random() < 0.7 || isAtPlay(app)) return;
    await ask(app, 'POST', '/auth/account/close/request', { pin: PIN });
    const otp = /\b\d{6}\b/.exec(inbox.read(app.phone)[0]?.text ?? '')?.[0] ?? '';
    const before = purse(app.id);
    await ask(app, 'POST', '/auth/account/close/confirm', { otp, pin: PIN });
    const payout = { pin: PIN, idempotencyKey: `last ${step}` };
    await Promise.all([1, 2].map(() => ask(app, 'POST', '/auth/account/close/final-withdraw', payout)));
    const hasSecondThoughts = random() < 0.3;
    if (!hasSecondThoughts) await ask(app, 'POST', '/auth/account/close/complete');
    outside -= before - purse(app.id);
    if (accounts.find(app.id)?.status !== 'CLOSED') return;
    if (purse(app.id) !== 0) complain('a closed account holds money');
    count('accounts closed');
    apps[apps.indexOf(app)] = await join();
  };

  /** The player deletes the account, and has a new one at once. What held the player back still does. */
  const startAnew = async (app: App) => {
    const limits = async (of: App) => {
      const { body } = await ask(of, 'GET', '/wallet/deposit-limits');
      return [body.personalDailyLimitBRL, body.dailyLimitMessage].join();
    };
    const before = await limits(app);
    const bonus = ledger.balanceCents(app.id, 'bonus');
    await ask(app, 'DELETE', '/auth/account');
    const otp = /\b\d{6}\b/.exec(inbox.read(app.phone)[0]?.text ?? '')?.[0] ?? '';
    const { ok } = await ask(app, 'POST', '/auth/account/confirm-deletion', { otp });
    if (!ok) return;
    outside -= bonus;
    count('accounts deleted');
    const { phone, cpf, pausedUntil, excludedUntil } = app;
    const isKnown = random() < 0.5;
    const back = { ...(await join({ phone, cpf }, isKnown)), pausedUntil, excludedUntil };
    apps[apps.indexOf(app)] = back;
    if (!isKnown) {
      if (random() < 0.5) await pause(back);
      await ask(back, 'POST', '/auth/cpf/verify', { cpf });
      service.identity.approve(back.id);
    }
    if ((await limits(back)) !== before) complain('a new account has other limits');
  };

  const restart = (app: App) => {
    app.tokens[0] = sessions.open(app.id).accessToken;
    app.unanswered = null;
  };

  const actions: readonly (readonly [times: number, (app: App) => unknown])[] = [
    [6, deposit],
    [8, payCharge],
    [6, withdraw],
    [12, search],
    [12, endMatch],
    [2, invite],
    [3, challengeFriend],
    [0.5, setLimit],
    [0.2, holdBack],
    [0.5, closeAccount],
    [0.3, startAnew],
    [2, restart],
    [1, () => (withdrawals.isBankRefusing = random() < 0.2)],
    [6, () => clock.advance(random() * 60_000)],
    [2, () => clock.advance(random() * 8 * HOUR_MS)],
    [0.1, () => clock.advance(30 * DAY_MS)],
  ];
  const all = actions.reduce((sum, [times]) => sum + times, 0);
  const next = () => {
    let at = random() * all;
    return actions.find(([times]) => (at -= times) < 0)![1];
  };

  const checkTotal = async () => {
    for (const app of apps) {
      const match = app.match();
      if (!match || match === app.lastMatch) continue;
      app.lastMatch = match;
      matches.add(match);
      await checkStart(app, match);
    }
    for (const match of matches) if (match.stage === 'over') matches.delete(match);
    const staked = [...matches].reduce((sum, { rules, seats }) => sum + rules.betCents * seats.length, 0);
    const held = [HOUSE_ID, ...accounts.all().map(({ id }) => id)].reduce((sum, id) => sum + purse(id), 0);
    if (held + staked !== outside) complain(`${held} held and ${staked} staked, of ${outside}`);
  };

  /** What players read in their histories makes up what they have. */
  const checkHistory = async (app: App) => {
    const { body } = await ask(app, 'GET', '/wallet');
    const lines = body.transactions as {
      type: string;
      status: string;
      amount: number;
      description?: string;
    }[];
    const moved = lines.filter(
      ({ status, description }) =>
        (status === 'COMPLETED' || status === 'PROCESSING') && !description?.startsWith('Bônus liberado'),
    );
    const sum = moved.reduce((total, { amount }) => total + toCents(amount), 0);
    if (sum !== purse(app.id)) complain(`the history says ${sum}, the purses hold ${purse(app.id)}`);
  };

  for (step = 1; step <= steps && faults.length < 10; step += 1) {
    const app = oneOf(apps);
    await next()(app);
    await checkTotal();
    if (step % 20 === 0 && apps.includes(app)) await checkHistory(app);
  }
  for (const app of apps) {
    queue.leave(app.id);
    await checkHistory(app);
  }
  await server.close();
  service.stop();
  return { faults, done };
}
