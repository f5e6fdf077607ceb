import { randomUUID } from 'node:crypto';
import { iso } from '../calendar';
import type { ActiveGame } from '../../src/services/activeGamePoll';
import { isFourSeatMode } from '../../src/utils/gameModes';
import { takesNoBonus } from '../match/matchSetup';
import type { NewMatch } from '../match/seating';
import type { Service } from '../service';
import { settings } from '../settings';
import { isProtectedFrom, refusalFor, type Refusal } from './refusal';

export interface ProposedTable extends NewMatch {
  /** Who has said yes beforehand. */
  accepted?: readonly string[];
  /** With those who kept it from starting. */
  onCancelled?: (reason: 'declined' | 'expired', unwilling: readonly string[]) => void;
  onStarted?: () => void;
}

interface Proposal {
  id: string;
  table: ProposedTable;
  /** Those who play there and are not of the house. */
  people: readonly string[];
  accepted: Set<string>;
  /** Epoch ms. */
  deadlineAt: number;
  timer: unknown;
}

/** Payload of "match:cancelled". */
interface Ending {
  gameId: string;
  reason: string;
  refunded: boolean;
}

const GONE = { code: 'PROPOSAL_ENDED', message: 'Esta partida não está mais disponível. Procure outra.' };
const NOT_STARTED = { code: 'NOT_STARTED', message: 'A partida não pôde começar. Nenhum valor foi cobrado.' };
const STARTED = { code: 'ALREADY_STARTED', message: 'A partida já começou.' };

function asActiveGame({ id, table, accepted, deadlineAt }: Proposal): ActiveGame {
  const { mode, betAmount = 0, owner } = table;
  return {
    id,
    status: 'PENDING_ACCEPT',
    mode,
    betAmount,
    acceptDeadlineAt: iso(deadlineAt),
    requiresDeviceAdmission: isFourSeatMode(mode) && betAmount > 0,
    isPrivate: false,
    ...owner?.marks,
    acceptedUserIds: [...accepted],
  };
}

/** Tables that have formed and wait for the yes of their players. Nobody pays before all have given it. */
export class Proposals {
  private readonly byId = new Map<string, Proposal>();
  /** By player, the last that came to nothing: the word of it can get lost with a connection. */
  private readonly endings = new Map<string, Ending>();

  constructor(private readonly service: Service) {}

  /** Asks whoever has not accepted yet. Gives the id of the game, which the match keeps. */
  propose(wanted: ProposedTable): string {
    const { clock, matches, queue } = this.service;
    const table = matches.callHouse(wanted);
    const people = table.players.filter((id) => !matches.isOfTheHouse(id));
    if (people.some((id) => this.service.gameOf(id))) throw new RangeError('One table at a time');
    for (const playerId of people) {
      queue.forget(playerId);
      this.endings.delete(playerId);
    }

    const id = table.id ?? randomUUID();
    const proposal: Proposal = {
      id,
      table,
      people,
      accepted: new Set(table.accepted),
      deadlineAt: clock.now() + settings.proposalMs,
      timer: clock.setTimer(() => this.cancel(proposal), settings.proposalMs),
    };
    this.byId.set(id, proposal);
    if (people.every((playerId) => proposal.accepted.has(playerId))) this.start(proposal);
    else this.ask(proposal);
    return id;
  }

  pendingFor(playerId: string): ActiveGame | null {
    const proposal = this.of(playerId);
    return proposal ? asActiveGame(proposal) : null;
  }

  accept(playerId: string, gameId: unknown): void {
    const proposal = this.find(playerId, gameId);
    if (!proposal) return this.answerLate(playerId, gameId, true);
    proposal.accepted.add(playerId);
    const isLast = proposal.table.players.every((id) => proposal.accepted.has(id));
    if (isLast) this.start(proposal, playerId);
    else this.confirm(proposal, playerId, true);
  }

  /** A pause has begun: nobody waits for the player's money any longer. */
  review(playerId: string): void {
    const proposal = this.of(playerId);
    if (proposal && isProtectedFrom(this.service, playerId, proposal.table.betAmount ?? 0))
      this.decline(playerId, proposal.id);
  }

  /** Also takes back what was accepted. */
  decline(playerId: string, gameId: unknown): void {
    const proposal = this.find(playerId, gameId);
    if (!proposal) return this.answerLate(playerId, gameId, false);
    this.service.players.send(playerId, 'match:declined', { gameId });
    this.cancel(proposal, playerId);
  }

  /** Says again what the player has to answer, or what came of the last proposal. */
  remind(playerId: string): void {
    const { players } = this.service;
    const ending = this.endings.get(playerId);
    if (ending) players.send(playerId, 'match:cancelled', ending);
    const proposal = this.of(playerId);
    if (!proposal) return;
    const { id: gameId, status: _, acceptDeadlineAt, isPrivate, ...game } = asActiveGame(proposal);
    players.send(playerId, 'match:proposed', {
      ...game,
      gameId,
      deadlineAt: acceptDeadlineAt,
      privateInvite: isPrivate,
      playerCount: proposal.table.players.length,
    });
  }

  private of(playerId: string): Proposal | undefined {
    return [...this.byId.values()].find(({ people }) => people.includes(playerId));
  }

  private find(playerId: string, gameId: unknown): Proposal | null {
    const proposal = this.byId.get(gameId as string);
    return proposal?.table.players.includes(playerId) ? proposal : null;
  }

  private ask({ id, table, people, accepted }: Proposal): void {
    const { matches, players, push, queue } = this.service;
    const { housePlayers } = matches;
    people.forEach((playerId) => this.remind(playerId));
    for (const playerId of people)
      if (!accepted.has(playerId) && (!players.isConnected(playerId) || queue.isOutOfSight(playerId)))
        push.send(playerId, {
          title: 'Partida encontrada',
          body: `Toque para confirmar: você tem ${settings.proposalMs / 1000} segundos.`,
          data: { type: 'match_proposal', gameId: id, betAmount: table.betAmount ?? 0 },
          lifeMs: settings.proposalMs,
        });
    for (const playerId of table.players)
      if (!people.includes(playerId)) housePlayers.think(() => this.accept(playerId, id));
  }

  private confirm({ id: gameId, table, accepted }: Proposal, playerId: string, waiting: boolean): void {
    const { players } = this.service;
    players.send(playerId, 'match:accept:ack', { gameId, waiting });
    const news = { gameId, acceptedUserId: playerId, acceptedUserIds: [...accepted] };
    for (const id of table.players) players.send(id, 'match:peer-accepted', news);
  }

  private start(proposal: Proposal, lastToAccept?: string): void {
    const { matches, players } = this.service;
    const { id: gameId, table, people } = proposal;
    this.close(proposal);
    const refusal = this.hindrance(proposal, lastToAccept);
    if (refusal) {
      if (lastToAccept) players.send(lastToAccept, 'match:error', { ...refusal, gameId });
      return this.callOff(proposal, 'entry_charge_failed');
    }
    // First the answer: with the game the client stops listening for it.
    if (lastToAccept) this.confirm(proposal, lastToAccept, false);
    matches.start({ ...table, id: gameId });
    for (const id of people) players.send(id, 'game:found', { gameId });
    table.onStarted?.();
  }

  /** Since a player was asked, the money may have gone elsewhere. What keeps another one away is not told. */
  private hindrance({ table, people }: Proposal, toldTo?: string): Refusal | null {
    const { mode, betAmount = 0 } = table;
    const wish = { mode, betAmount, allowPieceDraw: false, hasPosition: true };
    const isWithoutBonus = takesNoBonus(table.owner ?? {});
    const refusals = new Map(
      people.map((id) => [id, refusalFor(this.service, id, wish, { isWithoutBonus })]),
    );
    if (![...refusals.values()].some(Boolean)) return null;
    return refusals.get(toldTo ?? '') ?? NOT_STARTED;
  }

  /** Somebody has declined, or the time is up. */
  private cancel(proposal: Proposal, declinerId?: string): void {
    const { accepted, people } = proposal;
    const unwilling = declinerId ? [declinerId] : people.filter((id) => !accepted.has(id));
    this.close(proposal);
    this.callOff(proposal, declinerId ? 'declined' : 'expired', unwilling);
  }

  private callOff(
    { id: gameId, table, people }: Proposal,
    reason: string,
    unwilling: readonly string[] = [],
  ): void {
    const ending = { gameId, reason, refunded: false };
    for (const id of people) {
      this.endings.set(id, ending);
      this.service.players.send(id, 'match:cancelled', ending);
    }
    table.onCancelled?.(reason === 'declined' ? 'declined' : 'expired', unwilling);
  }

  private close({ id, timer }: Proposal): void {
    this.service.clock.clearTimer(timer);
    this.byId.delete(id);
  }

  /** An answer can be too late, or repeat one whose receipt was lost: the player hears how things stand. */
  private answerLate(playerId: string, gameId: unknown, isYes: boolean): void {
    const { matches, players } = this.service;
    const send = (event: string, payload: object) => players.send(playerId, event, payload);
    if (matches.find(gameId, playerId)?.isIn(playerId)) {
      if (isYes) send('match:accept:ack', { gameId, waiting: false });
      else send('match:decline:error', { ...STARTED, gameId });
      return send('game:found', { gameId });
    }
    const last = this.endings.get(playerId);
    const ending = last?.gameId === gameId ? last : null;
    if (ending && !isYes) send('match:declined', { gameId });
    else send(isYes ? 'match:error' : 'match:decline:error', { ...GONE, gameId });
    if (ending) send('match:cancelled', ending);
  }
}
