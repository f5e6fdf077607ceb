/*
 * Turns socket events into changes of the held proposal and of what is said about it. A proposal
 * enters through `onProposed`, gathers acceptances, and leaves by cancellation or through
 * `onFound`, which opens the table. On `connect` the server is asked, because events may have been
 * lost with the line, and `followDeadline` runs beside all this for ends that no event tells.
 */
import { navigateToGameFromMatchFound } from '../../services/activeGameNavigation';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { signedInUserId } from '../../store/auth.store';
import { useGameStore, type MatchProposal } from '../../store/game.store';
import { applyMatchProposalIfAllowed } from '../../store/matchProposalGuard';
import { normalizeGameMode } from '../../utils/gameModes';
import { asFinite, asList, asText, type asRecord } from '../../utils/readFields';
import { finalizeQueueAndProposalSession } from '../finalizeQueueAndProposalSession';
import { followDeadline } from './followDeadline';
import {
  cancelProposal,
  heldProposal,
  hydrateProposalFromServer,
  noteAccepted,
  syncProposal,
} from './heldProposal';
import { NOTHING_SAID, useProposalStore } from './proposal.store';

type Payload = ReturnType<typeof asRecord>;

/**
 * Ids are made strings because `hasAccepted` compares strictly: 7 would not be found as '7'. A
 * stake that is no number becomes 0.
 */
const readProposal = (gameId: string, payload: Payload): MatchProposal => ({
  gameId,
  betAmount: Number(payload.betAmount) || 0,
  mode: normalizeGameMode(payload.mode) ?? undefined,
  deadlineAt: asText(payload.deadlineAt),
  requiresDeviceAdmission: Boolean(payload.requiresDeviceAdmission),
  privateInvite: Boolean(payload.privateInvite),
  socialChallenge: Boolean(payload.socialChallenge),
  playerCount: asFinite(payload.playerCount),
  acceptedUserIds: asList(payload.acceptedUserIds).map(String),
});

async function onProposed(payload: Payload): Promise<void> {
  // Kept from before the wait, to tell afterwards whether the same player is still signed in.
  const userId = signedInUserId();
  const gameId = asText(payload.gameId);
  if (!gameId) return;
  // A proposal told twice only adds acceptances. Setting it anew would lose those noted since the
  // first time.
  if (heldProposal(gameId)) return noteAccepted(gameId, asList(payload.acceptedUserIds));
  // The news may leave out the stake, and nobody should accept one that they have not seen.
  const known = payload.betAmount ? null : await hydrateProposalFromServer(gameId);
  if (signedInUserId() !== userId) return;
  // Chosen apart from the other fields, where the event wins over the server: a stake of 0 in the
  // event would otherwise cover a known 5.
  const betAmount = known?.betAmount || payload.betAmount;
  const proposal = readProposal(gameId, { ...known, ...payload, betAmount });
  const show = (matchProposal: MatchProposal) =>
    useGameStore.setState({ matchProposal, queueStatus: 'found' });
  // The server asks one thing at a time: what the dialog still shows may be over.
  if (!applyMatchProposalIfAllowed(proposal, show)) await syncProposal();
}

function onFound({ gameId }: Payload): void {
  if (typeof gameId !== 'string') return;
  finalizeQueueAndProposalSession({ gameId });
  // If no proposal was held, no `gameId` changes for `followDeadline` to react to, and the notice
  // of an earlier one would stay.
  useProposalStore.setState(NOTHING_SAID);
  navigateToGameFromMatchFound(gameId);
}

const HANDLERS: Record<string, (payload: Payload) => void> = {
  'match:proposed': (payload) => void onProposed(payload),
  'match:peer-accepted': ({ gameId, acceptedUserId, acceptedUserIds }) =>
    noteAccepted(gameId, [...asList(acceptedUserIds), ...(acceptedUserId ? [acceptedUserId] : [])]),
  // Told to none but the player in whose name it was refused.
  'match:declined': ({ gameId }) => cancelProposal(gameId, 'refused elsewhere'),
  'match:cancelled': ({ gameId, reason }) => cancelProposal(gameId, reason),
  'game:found': onFound,
  connect: () => void syncProposal(),
};

/** Keeps the dialog true for the player who is signed in. */
export function followProposals(): () => void {
  const stops = [observeSocketEvents(HANDLERS), followDeadline()];
  return () => {
    stops.forEach((stop) => stop());
    // This also disowns an answer that is still on its way: `answerProposal` drops a result once
    // `answering` is no longer its own object.
    useProposalStore.setState(NOTHING_SAID);
  };
}
