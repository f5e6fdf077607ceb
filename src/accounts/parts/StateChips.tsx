import { Pressable, StyleSheet, View } from 'react-native';
import { EdgedFace, type Face } from '../../theme/EdgedFace';
import { Text } from '../../theme/Text';
import { dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { BRAZIL_UF_OPTIONS } from '../model/brazilStates';

interface StateChipsProps {
  value: string;
  onChange: (uf: string) => void;
}

const LABEL = 'Estado (UF)';
const CHOSEN: Face = { colors: ivory.chosen, edge: ivory.edge, edgeBelow: 2 };

/** All states at a glance, in rows of seven. */
export const StateChips = ({ value, onChange }: StateChipsProps) => (
  <View accessibilityRole="radiogroup" accessibilityLabel={LABEL}>
    <Text style={styles.label}>{LABEL}</Text>
    <View style={styles.rows}>
      {BRAZIL_UF_OPTIONS.map(({ uf, label }) => {
        const isChosen = uf === value;
        return (
          <Pressable
            key={uf}
            accessibilityRole="radio"
            accessibilityLabel={`${uf}, ${label}`}
            aria-checked={isChosen}
            style={styles.cell}
            onPress={() => onChange(uf)}
          >
            <View style={[styles.chip, isChosen && styles.chosenChip]}>
              {isChosen && <EdgedFace face={CHOSEN} borderRadius={radius.md} />}
              <Text style={[styles.uf, isChosen && styles.chosenUf]}>{uf}</Text>
            </View>
          </Pressable>
        );
      })}
    </View>
  </View>
);

const styles = StyleSheet.create({
  label: { color: dark.textSecond, ...typeset.small, fontWeight: '600' },
  // The free space around a chip can be touched too.
  rows: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 1, marginHorizontal: -4 },
  cell: { width: `${100 / 7}%`, padding: 4 },
  chip: {
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.14)',
  },
  chosenChip: { borderWidth: 0 },
  uf: { color: dark.textQuiet, ...typeset.row, fontWeight: '600' },
  chosenUf: { color: ivory.ink, fontWeight: '700' },
});
