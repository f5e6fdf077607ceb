import { api, apiPathSegment } from '../services/api';
import { deviceTimeOf } from '../store/serverTime';
import { getApiErrorMessage } from '../utils/getApiErrorMessage';
import { asFinite, asRecord, asText } from '../utils/readFields';

/** A player's invite to a private match without an entry. */
export interface FriendChallenge {
  token: string;
  /** "PENDING" until the match is made, also after the friend has accepted; then "MATCHED". */
  status: string;
  guestAccepted: boolean;
  /** The signed-in player made it. */
  isCreator: boolean;
  /** The signed-in player has accepted it. */
  isGuest: boolean;
  creatorNickname: string;
  /** The match that the friend has accepted. */
  gameId?: string;
  /** To share; null when the server gave none that leads to a web page. */
  inviteUrl: string | null;
  /** Device time, epoch ms; null when the server only told what was left. */
  expiresAt: number | null;
  remainingMs: number;
}

/** On the player's own machine the service has no certificate. */
const SHAREABLE = /^(https:\/\/|http:\/\/(localhost|127\.0\.0\.1)(:\d+)?\/)[^\s]+$/i;

/** An invite without a token can be neither followed nor cancelled, so it is none. */
export function readFriendChallenge(value: unknown): FriendChallenge | null {
  const record = asRecord(value);
  const token = asText(record.token);
  if (!token) return null;
  const inviteUrl = asText(record.inviteUrl) ?? '';
  return {
    token,
    status: asText(record.status) ?? '',
    guestAccepted: record.guestAccepted === true,
    isCreator: record.isCreator === true,
    isGuest: record.isGuest === true,
    creatorNickname: asText(record.creatorNickname) ?? '',
    gameId: asText(record.gameId),
    inviteUrl: SHAREABLE.test(inviteUrl) ? inviteUrl : null,
    expiresAt: asFinite(deviceTimeOf(Date.parse(asText(record.expiresAt) ?? ''))) ?? null,
    remainingMs: asFinite(record.remainingMs) ?? 0,
  };
}

const isPending = (challenge: FriendChallenge | null) => challenge?.status === 'PENDING';

export const isOwnOpenChallenge = (challenge: FriendChallenge | null): boolean =>
  isPending(challenge) && challenge?.isCreator === true;

export const isChallengeAccepted = ({ guestAccepted, status }: FriendChallenge): boolean =>
  guestAccepted || status === 'MATCHED';

export const fetchMyChallenge = async (): Promise<FriendChallenge | null> =>
  readFriendChallenge(
    asRecord((await api.get('/game/challenges/me', { tellsOwnErrors: true })).data).challenge,
  );

async function challengeOf(request: Promise<{ data: unknown }>): Promise<FriendChallenge> {
  const challenge = readFriendChallenge(asRecord((await request).data).challenge);
  // Without a text of its own, so that the player reads the usual one.
  if (!challenge) throw new Error();
  return challenge;
}

export const createChallengeRequest = (): Promise<FriendChallenge> =>
  challengeOf(api.post('/game/challenges'));

/** The invite behind a friend's link. */
export const fetchChallenge = async (token: string): Promise<FriendChallenge> =>
  challengeOf(api.get(`/game/challenges/${apiPathSegment(token)}`));

export const acceptChallengeRequest = async (token: string): Promise<FriendChallenge> =>
  challengeOf(api.post(`/game/challenges/${apiPathSegment(token)}/accept`));

export async function cancelChallengeRequest(token: string): Promise<void> {
  await api.post(`/game/challenges/${apiPathSegment(token)}/cancel`);
}

export const challengeCreateErrorMessage = (failure: unknown): string =>
  getApiErrorMessage(failure, 'Não foi possível criar o convite.');
