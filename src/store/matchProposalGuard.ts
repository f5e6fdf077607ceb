import { currentRouteName } from '../navigation/navigationRef';
import { useGameStore, type MatchProposal } from './game.store';

/** Kept until the app ends: a late copy of an answered proposal may come at any time, even after a new sign-in. */
const endedGameIds = new Set<string>();

export function markMatchProposalTerminal(gameId: string | null | undefined): void {
  if (gameId) endedGameIds.add(gameId);
}

/** A proposal never covers a table, nor another proposal. */
export function shouldAcceptMatchProposal({ gameId }: MatchProposal): boolean {
  if (!gameId || endedGameIds.has(gameId) || currentRouteName() === 'Game') return false;
  const { currentGame, matchProposal } = useGameStore.getState();
  const isAtTable = currentGame?.status === 'playing' || currentGame?.status === 'waiting';
  return !isAtTable && !matchProposal;
}

/** The one way for a proposal into the store, whoever heard of it. */
export function applyMatchProposalIfAllowed(
  proposal: MatchProposal,
  apply: (proposal: MatchProposal) => void,
): boolean {
  if (!shouldAcceptMatchProposal(proposal)) return false;
  apply(proposal);
  return true;
}
