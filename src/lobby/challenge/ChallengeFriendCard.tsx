import { IconUserPlus } from '../../theme/icons';
import { OfferCard } from '../../theme/OfferCard';
import { isChallengeAccepted, isOwnOpenChallenge, type FriendChallenge } from '../friendChallenge';
import { ChallengeCountdown } from './ChallengeCountdown';

const MINT = '#6BE795';
const LOOK = { colors: ['#123A26', '#0C2418'], sign: <IconUserPlus size={20} color={MINT} /> } as const;

interface ChallengeFriendCardProps {
  challenge: FriendChallenge | null;
  onPress: () => void;
}

/** Leads to a match with a friend, or to the invite that is still open. */
export function ChallengeFriendCard({ challenge, onPress }: ChallengeFriendCardProps) {
  if (!challenge || !isOwnOpenChallenge(challenge))
    return (
      <OfferCard
        {...LOOK}
        accessibilityLabel="Desafiar amigo para uma partida grátis"
        borderColor="rgba(34,197,94,0.28)"
        title="Desafiar amigo"
        line="Partida grátis"
        onPress={onPress}
      />
    );
  const isAccepted = isChallengeAccepted(challenge);
  return (
    <OfferCard
      {...LOOK}
      accessibilityLabel="Convite de desafio ativo"
      borderColor="rgba(34,197,94,0.55)"
      title={isAccepted ? 'Seu amigo aceitou!' : 'Aguardando seu amigo'}
      line={
        isAccepted ? (
          'Confirme a partida'
        ) : (
          <>
            Expira em <ChallengeCountdown {...challenge} />
          </>
        )
      }
      onPress={onPress}
    />
  );
}
