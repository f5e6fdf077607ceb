import { Text } from '../../theme/Text';
import { useChallengesStore } from '../challenges.store';
import { challengeModeLabel, formatChallengeMoney } from '../model/chatChallenges';

/** What becomes of the challenge that the player has sent. */
export function ChallengeOutgoingBanner() {
  const challenge = useChallengesStore(({ outgoing }) => outgoing);
  if (challenge?.status !== 'PENDING') return null;
  const { to, mode, betAmount } = challenge;
  return (
    <Text>
      {`Desafio para ${to.name} · ${challengeModeLabel(mode)} · ${formatChallengeMoney(betAmount)}`}
    </Text>
  );
}
