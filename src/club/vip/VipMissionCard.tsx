import Footprints from 'lucide-react-native/icons/footprints';
import { Image, StyleSheet, View } from 'react-native';
import { Icon, IconDices, IconSwords, IconTick, IconTrophy, type NamedIcon } from '../../theme/icons';
import { FadeIn } from '../../theme/motion/FadeIn';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { ProgressBar } from '../../theme/ProgressBar';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  branchShare,
  isMissionDone,
  missionIcon,
  missionStatusText,
  type MissionIcon,
  type VipMissionSlot,
} from './vipMissions';

const ICONS: Record<MissionIcon, NamedIcon> = {
  dice: IconDices,
  trophy: IconTrophy,
  footprints: Footprints,
  swords: IconSwords,
};
const DONE = '#7CF2B4';

/** One thing that members can do today. */
export function VipMissionCard({ mission }: { mission: VipMissionSlot }) {
  const { branches, description, rewardCoins, state, title } = mission;
  return (
    <View
      accessible
      accessibilityLabel={`${title}. ${description}. ${rewardCoins} moedas. ${missionStatusText(mission)}`}
      style={styles.card}
    >
      <View style={styles.head}>
        <Icon icon={ICONS[missionIcon(title)]} size={20} color={VIP_BLUE} strokeWidth={2.1} />
        <Text style={styles.title}>{title}</Text>
        <View style={styles.reward}>
          <Image source={require('../../../assets/club/moeda.png')} style={styles.coin} />
          <Text style={styles.coins}>{rewardCoins}</Text>
        </View>
      </View>
      <Text style={styles.description}>{description}</Text>
      {state !== 'PREVIEW' &&
        branches.map((branch) => (
          <View key={branch.key} style={styles.below}>
            <Text style={styles.branch}>
              {`${branch.alternate ? 'ou ' : ''}${branch.label} ${branch.current}/${branch.target}`}
            </Text>
            <ProgressBar aria-hidden share={branchShare(branch)} color={VIP_BLUE} style={styles.bar} />
          </View>
        ))}
      {isMissionDone(mission) && (
        <FadeIn style={[styles.below, styles.done]}>
          <IconTick size={15} color={DONE} strokeWidth={3} />
          <Text style={styles.doneText}>
            {state === 'COMPLETED'
              ? `Concluído · +${rewardCoins} moedas recebidas`
              : 'Concluído · creditando moedas…'}
          </Text>
        </FadeIn>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginTop: 8,
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(102,199,255,0.16)',
    backgroundColor: '#0B1B2D',
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1, color: dark.text, ...typeset.label, fontWeight: '700' },
  reward: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  coin: { width: 17, height: 17 },
  coins: { color: colors.gold, ...typeset.row, fontWeight: '800', fontVariant: ['tabular-nums'] },
  description: { marginTop: 3, marginLeft: 30, color: '#C6D3DF', ...typeset.hint },
  below: { marginTop: 9, marginLeft: 30 },
  branch: { color: '#DCE8F2', ...typeset.small, fontWeight: '600', fontVariant: ['tabular-nums'] },
  bar: { marginTop: 4 },
  done: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  doneText: { flexShrink: 1, color: DONE, ...typeset.hint, fontWeight: '600' },
});
