import { Text } from '../../theme/Text';
import { useNow } from '../../theme/useNow';
import { minutesAndSeconds } from '../../utils/clockTexts';
import type { FriendChallenge } from '../friendChallenge';

const TICK_MS = 500;

/** The only part of an invite that is drawn anew as the time runs. */
export function ChallengeCountdown({
  expiresAt,
  remainingMs,
}: Pick<FriendChallenge, 'expiresAt' | 'remainingMs'>) {
  const now = useNow(expiresAt !== null, TICK_MS);
  const seconds = Math.max(0, Math.ceil((expiresAt === null ? remainingMs : expiresAt - now) / 1000));
  return <Text style={{ fontVariant: ['tabular-nums'] }}>{minutesAndSeconds(seconds)}</Text>;
}
