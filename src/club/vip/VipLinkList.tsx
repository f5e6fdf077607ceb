import ChartColumn from 'lucide-react-native/icons/chart-column';
import LifeBuoy from 'lucide-react-native/icons/life-buoy';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon, IconChevronRight, type NamedIcon } from '../../theme/icons';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { vipPerformanceLinkVisible } from '../../utils/vipMenu';
import { VipCard } from './VipCard';

interface LinkProps {
  icon: NamedIcon;
  title: string;
  onPress: () => void;
}

const Link = ({ icon, title, onPress }: LinkProps) => (
  <EdgePressable accessibilityLabel={title} style={styles.link} clicks onPress={onPress}>
    <Icon icon={icon} size={20} color={VIP_BLUE} strokeWidth={2.1} />
    <Text style={styles.title}>{title}</Text>
    <IconChevronRight size={18} color="rgba(255,255,255,0.7)" strokeWidth={2.2} />
  </EdgePressable>
);

/** Where the membership counts. */
export const VipLinkList = ({ onSupport }: { onSupport: () => void }) => (
  <VipCard style={styles.card}>
    {/* The card cuts off the first line. */}
    <View style={styles.links}>
      {vipPerformanceLinkVisible() && (
        <Link icon={ChartColumn} title="Meu Desempenho" onPress={() => openRoute('Performance')} />
      )}
      <Link
        icon={Sparkles}
        title="Ver itens VIP"
        onPress={() => openRoute('ShopCollection', { pane: 'shop', vipFilter: true })}
      />
      <Link icon={LifeBuoy} title="Suporte" onPress={onSupport} />
    </View>
  </VipCard>
);

const styles = StyleSheet.create({
  card: { overflow: 'hidden', paddingVertical: 0, paddingLeft: 16, paddingRight: 14 },
  links: { marginTop: -1 },
  link: {
    minHeight: 51,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderTopColor: 'rgba(255,255,255,0.08)',
    outlineOffset: -2,
  },
  title: { flex: 1, color: dark.text, ...typeset.label, fontWeight: '600' },
});
