import { resolveAppLink } from '../referral/resolveAppLink';

/** The check that a player comes back from; null when the link is about something else. */
export function parseDiditVerificationSessionId(link: string | null | undefined): string | null {
  const query = link ? resolveAppLink(link)?.searchParams : undefined;
  return query?.get('verificationSessionId') || query?.get('verificationSessionID') || null;
}
