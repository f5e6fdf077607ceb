import { Pressable, StyleSheet, View } from 'react-native';
import { IconEye } from '../../theme/icons';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';

const VIEW_COLOR = '#7DD3FC';

/** What can still be done with a match that is over. */
export function MatchResultActions({ onViewBoard }: { onViewBoard: () => void }) {
  const viewBoard = () => {
    sfx.buttonClick();
    onViewBoard();
  };
  return (
    <View style={styles.actions}>
      <View style={styles.heading}>
        <View style={styles.rule} />
        <Text style={styles.caption}>REVIVA A PARTIDA</Text>
        <View style={styles.rule} />
      </View>
      <Pressable accessibilityRole="button" onPress={viewBoard} style={styles.action}>
        <View style={[styles.ring, { borderColor: VIEW_COLOR }]}>
          <IconEye size={18} strokeWidth={2.2} color={VIEW_COLOR} />
        </View>
        <Text style={styles.label}>Ver mesa</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  actions: { alignSelf: 'stretch', alignItems: 'center', gap: 10, marginTop: 6 },
  heading: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 12 },
  rule: { flex: 1, height: 1, backgroundColor: 'rgba(255,255,255,0.14)' },
  caption: { color: dark.textSecond, fontSize: 11, lineHeight: 14, fontWeight: '700', letterSpacing: 0.8 },
  action: { alignItems: 'center', gap: 5, paddingHorizontal: 24 },
  ring: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    borderWidth: 1.5,
  },
  label: { color: colors.textPrimary, fontSize: 12, lineHeight: 16, fontWeight: '600' },
});
