import type { RouteParams } from '../navigation/routes';

/** A friend's challenge that the player has yet to answer. */
export interface PendingInvite {
  token: string;
  /** Rises with every capture. */
  seq: number;
  /** Device time in epoch ms; older versions did not store it. */
  capturedAt?: number;
}

export type InviteHandoff =
  | { screen: 'ChallengeInvite'; params: RouteParams['ChallengeInvite'] }
  | { screen: 'Register'; params: RouteParams['Register'] };

export const PENDING_INVITE_MAX_AGE_MS = 24 * 60 * 60 * 1000;

export const isPendingInviteFresh = ({ capturedAt }: PendingInvite, now = Date.now()): boolean =>
  capturedAt === undefined || now - capturedAt < PENDING_INVITE_MAX_AGE_MS;

export const chooseInviteCapture = (
  held: PendingInvite | null | undefined,
  candidate: PendingInvite,
): PendingInvite => (held && held.seq > candidate.seq ? held : candidate);

/** Where a signed-in player with an invite goes; only a complete profile may play. */
export function decideLoggedInInviteHandoff(
  token: string | null | undefined,
  profileComplete: boolean | undefined,
): InviteHandoff | null {
  if (!token) return null;
  return profileComplete === true
    ? { screen: 'ChallengeInvite', params: { token } }
    : { screen: 'Register', params: { completeProfile: true } };
}

/** The server's word that the invite can no longer be used. */
export const isResolvedInviteError = (code: string | null | undefined): boolean =>
  ['INVALID', 'EXPIRED', 'CANCELLED', 'NOT_FOUND'].includes(code ?? '');

export const isIncompleteProfileInviteError = (code: string | null | undefined): boolean =>
  ['IDENTITY', 'PROFILE_INCOMPLETE'].includes(code ?? '');
