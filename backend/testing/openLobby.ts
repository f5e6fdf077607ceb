import type { AccountChanges } from '../accounts/accounts';
import { HOUSE_PLAYERS } from '../match/housePlayers';
import type { SearchManner } from '../matchmaking/queue';
import type { Wish } from '../matchmaking/wish';
import { seededRandom } from '../seededRandom';
import { Service } from '../service';
import type { Connection } from '../socket/connection';
import { manualClock } from './manualClock';

export const VERIFIED: AccountChanges = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' };
export const PAID: Wish = { mode: 'INDIVIDUAL_1V1', betAmount: 5, allowPieceDraw: false };
export const FREE: Wish = { ...PAID, betAmount: 0 };

/** A service whose players are connected without sockets, and write down what they are told on the way to a game. */
export async function openLobby(pauses = 1) {
  const clock = manualClock();
  const service = new Service(clock, seededRandom(3), pauses);
  const { accounts, ledger, matches, players, proposals, queue } = service;

  const newAccount = async (cents: number, given: AccountChanges = VERIFIED) => {
    const { id } = await accounts.add({ name: 'Ana', ...given });
    ledger.book({ playerId: id, purse: 'real', cents, kind: 'demoCredit' }, 'opening');
    return id;
  };
  for (let hired = 0; hired < HOUSE_PLAYERS.length; hired += 1)
    matches.hire(accounts.find(await newAccount(10_000))!);

  const newPlayer = async (given?: AccountChanges) => {
    const id = await newAccount(1000, given);
    const heard: string[] = [];
    const payloads: Record<string, Record<string, unknown>> = {};
    let drop = () => undefined as void;
    const connect = () => {
      players.add({
        playerId: id,
        rooms: new Set(),
        send: (event: string, payload: Record<string, unknown>) => {
          payloads[event] = payload;
          if (/^(queue|match|game:found)/.test(event)) heard.push(event);
        },
        onClosed: (react: () => void) => (drop = react),
        hangUp: () => drop(),
      } as unknown as Connection);
      matches.welcome(id);
      proposals.remind(id);
      queue.welcome(id);
    };
    connect();
    return {
      id,
      connect,
      drop: () => {
        drop();
        matches.miss(id);
        queue.miss(id);
      },
      heard,
      /** The last ones, by event. */
      payloads,
      /** As from a table, where no proposal can be shown and the game starts by itself. */
      search: (wish: Wish, manner: SearchManner = { isAtTable: true }) => {
        const refusal = queue.join(id, wish, manner);
        if (!refusal) queue.meet(id);
        return refusal?.code;
      },
      proposal: () => proposals.pendingFor(id),
      accept: () => proposals.accept(id, proposals.pendingFor(id)?.id),
      decline: () => proposals.decline(id, proposals.pendingFor(id)?.id),
      match: () => matches.find(matches.activeGame(id)?.id, id),
      rivals: () => {
        const match = matches.find(matches.activeGame(id)?.id, id);
        return match?.people().flatMap((other) => (other.id === id ? [] : other.id));
      },
      balance: () => ledger.balanceCents(id, 'real'),
    };
  };
  return { service, clock, newPlayer };
}
