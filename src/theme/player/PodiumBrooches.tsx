import { Pressable, StyleSheet, View } from 'react-native';
import { showAlert } from '../../platform/alertDialog';
import { PodiumBroochGlyph } from './PodiumBroochGlyph';
import { visiblePodiumHonors, type PodiumHonor } from './podiumHonors';
import { usePodiumNow } from './usePodiumNow';

interface PodiumBroochesProps {
  honors?: readonly PodiumHonor[];
  /** Server time minus device time. */
  serverOffsetMs?: number;
  size?: number;
}

const honorLabel = ({ place, kind }: PodiumHonor) =>
  `${place}º lugar ${kind === 'MONTH' ? 'mensal' : 'semanal'}`;

function explainHonor(honor: PodiumHonor): void {
  const end = new Date(honor.expiresAt).toLocaleString('pt-BR', {
    dateStyle: 'short',
    timeStyle: 'short',
    timeZone: 'America/Sao_Paulo',
  });
  showAlert(honorLabel(honor), `Pódio do período ${honor.periodKey}. Visível até ${end}.`);
}

export function PodiumBrooches({ honors = [], serverOffsetMs = 0, size = 20 }: PodiumBroochesProps) {
  const visible = visiblePodiumHonors(honors, usePodiumNow(serverOffsetMs, honors.length > 0));
  if (visible.length === 0) return null;
  return (
    <View style={styles.row}>
      {visible.map((honor) => (
        <Pressable
          key={honor.kind}
          accessibilityRole="button"
          accessibilityLabel={honorLabel(honor)}
          hitSlop={2}
          onPress={() => explainHonor(honor)}
          style={[styles.brooch, { width: size + 2 }]}
        >
          <PodiumBroochGlyph kind={honor.kind} place={honor.place} size={size} />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexShrink: 0, gap: 2 },
  brooch: { height: 24, alignItems: 'center', justifyContent: 'center' },
});
