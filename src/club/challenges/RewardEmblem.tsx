import { Image, StyleSheet, View } from 'react-native';
import { CosmeticThumb } from '../../theme/player/CosmeticThumb';
import { PaintedSurface } from '../../theme/PaintedSurface';
import type { ClubChallengeReward } from '../clubChallengeRecord';
import { CHALLENGE_COLORS, rarityColor } from './challengeColors';
import { GiftArt } from './GiftArt';

interface RewardEmblemProps {
  reward: ClubChallengeReward;
  size?: number;
  /** Still to be earned. */
  locked?: boolean;
  muted?: boolean;
}

const CORNER = { x: 1, y: 1 };

function Content({ reward: { item, kind }, size }: { reward: ClubChallengeReward; size: number }) {
  if (kind === 'COINS')
    return (
      <Image
        source={require('../../../assets/club/moeda.png')}
        accessible={false}
        style={{ width: size, height: size }}
      />
    );
  return item ? <CosmeticThumb {...item} size={size} isBare /> : <GiftArt size={size} />;
}

/** Stands for a reward wherever one is shown. */
export function RewardEmblem({ reward, size = 56, locked = false, muted = false }: RewardEmblemProps) {
  const isCoins = reward.kind === 'COINS';
  const color = reward.item ? rarityColor(reward.item.rarity) : CHALLENGE_COLORS.yellow;
  const shape = { width: size, height: size, borderRadius: Math.round(size * 0.26) };
  const lock = size * 0.38;
  return (
    <View style={muted && styles.muted}>
      <PaintedSurface
        colors={isCoins ? ['#3B2E0A', '#1E1806'] : [`${color}33`, 'rgba(255,255,255,0.03)']}
        end={CORNER}
        style={[styles.emblem, shape, { borderColor: isCoins ? 'rgba(255,220,101,0.55)' : `${color}88` }]}
      >
        <Content reward={reward} size={Math.round(size * 0.78)} />
      </PaintedSurface>
      {locked && (
        <View style={[styles.lock, { width: lock, height: lock, borderRadius: lock / 2 }]}>
          <Image
            source={require('../../../assets/club/cadeado-branco.png')}
            accessible={false}
            style={{ width: size * 0.22, height: size * 0.22 }}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  muted: { opacity: 0.45 },
  emblem: { alignItems: 'center', justifyContent: 'center', borderWidth: 1.5, backgroundColor: '#101D1E' },
  lock: {
    position: 'absolute',
    right: -4,
    bottom: -4,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.18)',
    backgroundColor: CHALLENGE_COLORS.cardHi,
  },
});
