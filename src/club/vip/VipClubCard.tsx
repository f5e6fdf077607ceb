import Crown from 'lucide-react-native/icons/crown';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../../theme/icons';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';
import { readVipSummary } from './vipStatus';
import { vipCardCopy } from './vipTexts';
import { VipButton } from './VipButton';
import { VipCard, vipTexts } from './VipCard';

export interface VipClubCardProps {
  /** As the club's record has it. */
  vip: unknown;
  onOpenVip?: () => void;
}

/** The membership, in the club. */
export function VipClubCard({ vip, onOpenVip }: VipClubCardProps) {
  const { action, detail, line, title } = vipCardCopy(vip ? readVipSummary(vip) : null);
  return (
    <VipCard>
      <View style={styles.head}>
        <Icon icon={Crown} size={22} color={VIP_BLUE} strokeWidth={2.2} />
        <Text accessibilityRole="header" style={[vipTexts.big, styles.title]}>
          {title}
        </Text>
      </View>
      <Text style={[vipTexts.text, styles.line]}>{line}</Text>
      {detail && <Text style={[vipTexts.text, styles.detail]}>{detail}</Text>}
      {onOpenVip && (
        <View style={styles.action}>
          <VipButton title={action} onPress={onOpenVip} />
        </View>
      )}
    </VipCard>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 9 },
  title: { flexShrink: 1, ...typeset.money },
  line: { marginTop: 4 },
  detail: { color: VIP_BLUE, fontWeight: '700' },
  action: { marginTop: 14 },
});
