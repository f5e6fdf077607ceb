import { iso } from '../calendar';
import { ApiError } from '../http/errors';
import { settings } from '../settings';
import { checkWords } from './words';

export interface Poll {
  options: readonly { id: string; text: string }[];
  /** Option id by player. */
  votes: Map<string, string>;
  endsAt: number;
}

export function newPoll(typed: readonly string[], endsAt: number): Poll {
  const texts = typed.map((text) => checkWords(text, settings.social.optionLength, true));
  if (texts.includes(''))
    throw new ApiError(400, 'POLL_OPTION_EMPTY', 'Preencha todas as opções da enquete.');
  if (new Set(texts).size < texts.length)
    throw new ApiError(400, 'POLL_OPTION_TWICE', 'Duas opções da enquete são iguais. Mude uma delas.');
  return { options: texts.map((text, at) => ({ id: String(at + 1), text })), votes: new Map(), endsAt };
}

/** A vote may change as long as the poll is open. */
export function castVote({ options, votes, endsAt }: Poll, playerId: string, optionId: string, now: number) {
  if (now >= endsAt) throw new ApiError(409, 'POLL_CLOSED', 'Esta enquete já terminou.');
  if (!options.some(({ id }) => id === optionId))
    throw new ApiError(404, 'POLL_OPTION_UNKNOWN', 'Esta opção não existe. Escolha outra.');
  votes.set(playerId, optionId);
}

/** Nobody votes with the many: the counts are for those who have voted, and for all when it is over. */
export function pollView({ options, votes, endsAt }: Poll, viewerId: string, now: number) {
  const myVote = votes.get(viewerId) ?? null;
  const closed = now >= endsAt;
  const countOf = (optionId: string) => [...votes.values()].filter((vote) => vote === optionId).length;
  return {
    options: options.map(({ id, text }) => ({ id, text, votes: myVote || closed ? countOf(id) : null })),
    myVote,
    closed,
    endsAt: iso(endsAt),
  };
}
