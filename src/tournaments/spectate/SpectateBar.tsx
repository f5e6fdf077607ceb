import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronLeft } from '../../theme/icons';
import { desktopColumn } from '../../theme/layout';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import { PulseDot } from '../parts/PulseDot';

const LivePill = ({ isLive }: { isLive: boolean }) => (
  <View style={[styles.pill, isLive && styles.livePill]}>
    <PulseDot isLive={isLive} color={isLive ? undefined : '#9FB0A6'} />
    <Text style={[styles.pillText, isLive && styles.livePillText]}>{isLive ? 'AO VIVO' : 'ENCERRADA'}</Text>
  </View>
);

interface SpectateBarProps {
  title: string;
  isLive: boolean;
  onBack: () => void;
}

export function SpectateBar({ title, isLive, onBack }: SpectateBarProps) {
  const isNarrow = useIsNarrowWindow();
  return (
    <View style={styles.bar}>
      <View style={[desktopColumn, styles.row]}>
        <View style={styles.wayBack}>
          {/* Takes the touches on the title as well, which stays a heading. */}
          <EdgePressable
            clicks
            accessibilityLabel="Voltar para a sala de espera"
            onPress={onBack}
            style={styles.target}
          >
            <View style={styles.button}>
              <IconChevronLeft size={22} color={dark.text} />
            </View>
          </EdgePressable>
          <View style={styles.texts}>
            <Text aria-hidden style={styles.place}>
              Sala de espera
            </Text>
            <Text
              accessibilityRole="header"
              numberOfLines={1}
              style={[styles.title, isNarrow && styles.smallTitle]}
            >
              {title}
            </Text>
          </View>
        </View>
        <LivePill isLive={isLive} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 60,
    backgroundColor: dark.bgElev,
    borderBottomWidth: 1,
    borderBottomColor: dark.divider,
  },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12 },
  wayBack: { flex: 1, alignSelf: 'stretch', justifyContent: 'center' },
  target: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  button: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  texts: { marginLeft: 48, pointerEvents: 'none' },
  place: { color: dark.textSecond, ...typeset.tiny, fontWeight: '600' },
  title: { color: dark.text, ...typeset.money, fontWeight: '800' },
  smallTitle: typeset.row,
  pill: {
    height: 22,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 8,
    borderRadius: 11,
    borderWidth: 1,
    borderColor: 'rgba(220,230,221,0.28)',
    backgroundColor: 'rgba(220,230,221,0.08)',
  },
  livePill: { borderColor: 'rgba(252,165,165,0.33)', backgroundColor: 'rgba(252,165,165,0.1)' },
  pillText: { color: dark.textSecond, ...typeset.tiny, fontWeight: '700', letterSpacing: 0.3 },
  livePillText: { color: '#FCA5A5' },
});
