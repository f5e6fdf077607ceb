import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconTick } from '../../theme/icons';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface Props {
  ticked: boolean;
  onChange: (ticked: boolean) => void;
}

export const HideForeverBox = ({ ticked, onChange }: Props) => (
  <EdgePressable
    accessibilityRole="checkbox"
    aria-checked={ticked}
    style={styles.row}
    clicks
    onPress={() => onChange(!ticked)}
  >
    {ticked ? (
      <IvoryTile edgeBelow={1} style={styles.box}>
        <IconTick size={16} color={ivory.ink} strokeWidth={3} />
      </IvoryTile>
    ) : (
      <View style={[styles.box, styles.empty]} />
    )}
    <Text style={styles.label}>Não mostrar novamente</Text>
  </EdgePressable>
);

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  box: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
  },
  empty: { borderWidth: 1.5, borderColor: 'rgba(255,255,255,0.45)', backgroundColor: dark.bgElev },
  label: { flexShrink: 1, color: dark.textLow, ...typeset.row },
});
