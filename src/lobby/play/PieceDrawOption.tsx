import { StyleSheet, View } from 'react-native';
import { SegmentedTiles } from '../../theme/fields/SegmentedTiles';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface PieceDrawOptionProps {
  allowed: boolean;
  onChange: (allowed: boolean) => void;
}

/** Whether a player without a fitting tile draws from the rest. */
export const PieceDrawOption = ({ allowed, onChange }: PieceDrawOptionProps) => (
  <View style={styles.option}>
    <Text style={styles.label}>Comprar peças:</Text>
    <SegmentedTiles
      size="sm"
      accessibilityLabel="Comprar peças"
      value={allowed ? 'yes' : 'no'}
      options={[
        { value: 'no', label: 'Não' },
        { value: 'yes', label: 'Sim' },
      ]}
      onChange={(value) => onChange(value === 'yes')}
    />
  </View>
);

const styles = StyleSheet.create({
  option: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { color: dark.textSecond, ...typeset.small },
});
