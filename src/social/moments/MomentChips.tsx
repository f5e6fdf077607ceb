import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { momentAmountLabels, momentModeLabel, type SharedMomentMedia } from './moments';

interface MomentChipsProps {
  media: SharedMomentMedia;
  style?: StyleProp<ViewStyle>;
  /** Where a picture may lie behind them. */
  solid?: boolean;
}

/** What match a picture is of. */
export const MomentChips = ({ media, style, solid = false }: MomentChipsProps) => (
  <View style={[styles.chips, style]}>
    {[momentModeLabel(media.mode), ...momentAmountLabels(media)].map((label) => {
      const isPrize = label.startsWith('Prêmio');
      return (
        <View key={label} style={[styles.chip, solid && styles.solid, isPrize && styles.prize]}>
          <Text style={[styles.text, isPrize && styles.prizeText]}>{label}</Text>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  chip: {
    minHeight: 22,
    justifyContent: 'center',
    paddingHorizontal: 7,
    borderRadius: 11,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.12)',
    backgroundColor: 'rgba(0,0,0,0.3)',
  },
  solid: { backgroundColor: dark.bgElev },
  prize: { borderColor: 'rgba(250,204,21,0.35)' },
  text: { color: dark.textQuiet, ...typeset.tiny, fontWeight: '600', fontVariant: ['tabular-nums'] },
  prizeText: { color: colors.gold },
});
