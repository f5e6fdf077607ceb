import Gem from 'lucide-react-native/icons/gem';
import Headset from 'lucide-react-native/icons/headset';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import { StyleSheet, View } from 'react-native';
import { Icon, type NamedIcon } from '../../theme/icons';
import { VIP_BLUE, VIP_NAVY } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { VIP_PERFORMANCE_UI_ENABLED } from '../../utils/vipMenu';

interface Benefit {
  icon: NamedIcon;
  title: string;
  line: string;
}

const BENEFITS: readonly Benefit[] = [
  ...(VIP_PERFORMANCE_UI_ENABLED
    ? [{ icon: TrendingUp, title: 'Meu Desempenho', line: 'Estatísticas por modo' }]
    : []),
  { icon: Gem, title: 'Visual VIP', line: 'Selo e acesso a itens exclusivos' },
  { icon: Headset, title: 'Atendimento', line: 'Suporte com identificação' },
];

/** What members have. Two stand side by side; the last of an odd number, or each in a small window, takes a row. */
export const VipBenefits = ({ isNarrow }: { isNarrow: boolean }) => (
  <View accessibilityLabel="Benefícios" style={styles.grid}>
    {BENEFITS.map(({ icon, title, line }, index) => {
      const isWide = isNarrow || (index % 2 === 0 && index === BENEFITS.length - 1);
      return (
        <View key={title} accessible style={[styles.benefit, isWide && styles.wide]}>
          <Icon icon={icon} size={20} color={VIP_BLUE} strokeWidth={2.2} />
          <View style={styles.texts}>
            <Text style={styles.title}>{title}</Text>
            <Text style={styles.line}>{line}</Text>
          </View>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  benefit: {
    flexGrow: 1,
    flexBasis: '40%',
    gap: 8,
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(102,199,255,0.2)',
    backgroundColor: VIP_NAVY,
  },
  wide: { flexBasis: '100%', flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flexShrink: 1 },
  title: { color: dark.text, ...typeset.row, fontWeight: '700' },
  line: { marginTop: 1, color: '#C6D3DF', ...typeset.small },
});
