import { StyleSheet } from 'react-native';
import { VIP_BLUE, VIP_NAVY } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';
import type { VipStatus } from './vipStatus';
import { formatVipDate, formatVipUntil, vipPeriodLine } from './vipTexts';
import { VipCard, vipTexts } from './VipCard';

export const ActiveVipCard = ({ activeUntil, nextPeriod }: VipStatus) => (
  <VipCard>
    <Text style={styles.badge}>VIP ATIVO</Text>
    <Text accessibilityRole="header" style={[vipTexts.big, styles.until]}>
      {`Ativo até ${formatVipUntil(activeUntil)}`}
    </Text>
    {nextPeriod && (
      <Text style={[vipTexts.text, styles.line]}>{`Próximo período de ${vipPeriodLine(nextPeriod)}`}</Text>
    )}
  </VipCard>
);

export const ExpiredVipCard = ({ lastEnd, nextPeriod }: VipStatus) => (
  <VipCard>
    <Text accessibilityRole="header" style={vipTexts.big}>
      Seu VIP terminou
    </Text>
    <Text style={[vipTexts.text, styles.line]}>{`Encerrado em ${formatVipUntil(lastEnd)}`}</Text>
    {nextPeriod && (
      <Text
        style={vipTexts.text}
      >{`Há dias marcados a partir de ${formatVipDate(nextPeriod.startsAt)}.`}</Text>
    )}
  </VipCard>
);

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: VIP_BLUE,
    color: VIP_NAVY,
    ...typeset.tiny,
    lineHeight: 24,
    fontWeight: '800',
    letterSpacing: 0.5,
  },
  until: { marginTop: 8 },
  line: { marginTop: 4 },
});
