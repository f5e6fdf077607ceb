import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';

/** The place of a tile that is missing. */
export const EmptyTables = () => (
  <View style={styles.card}>
    <View style={styles.place}>
      <View style={styles.groove} />
    </View>
    <Text style={styles.text}>Nenhuma mesa disponível no momento.</Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 16,
    paddingVertical: 20,
    paddingHorizontal: 24,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  place: {
    width: 64,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: 'rgba(220,230,221,0.42)',
  },
  groove: { width: 2, height: 22, borderRadius: 1, backgroundColor: 'rgba(220,230,221,0.42)' },
  text: { color: colors.textPrimary, fontSize: 15, lineHeight: 22, textAlign: 'center' },
});
