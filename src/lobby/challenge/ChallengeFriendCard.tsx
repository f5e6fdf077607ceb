import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronRight, IconUserPlus } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { joinLastWords } from '../../utils/joinLastWords';
import { ChallengeSurface, InviteChip } from '../parts/LobbySurfaces';

const MINT = '#6BE795';

export const ChallengeFriendCard = ({ onPress }: { onPress: () => void }) => (
  <EdgePressable accessibilityLabel="Desafiar amigo para uma partida grátis" clicks onPress={onPress}>
    <ChallengeSurface style={styles.card}>
      <IconUserPlus size={22} color={MINT} />
      <View style={styles.texts}>
        <Text style={styles.title}>Desafiar amigo</Text>
        <Text style={styles.line}>{joinLastWords('Convide para uma partida grátis')}</Text>
      </View>
      <InviteChip>
        <Text style={styles.invite}>Convidar</Text>
        <IconChevronRight size={14} color={MINT} strokeWidth={2.6} />
      </InviteChip>
    </ChallengeSurface>
  </EdgePressable>
);

const styles = StyleSheet.create({
  card: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingLeft: 12,
    paddingRight: 10,
  },
  texts: { flex: 1, minWidth: 0, paddingVertical: 6 },
  title: { color: colors.textPrimary, ...typeset.row, fontWeight: '700' },
  line: { color: dark.textSecond, ...typeset.small, letterSpacing: -0.1 },
  invite: { color: '#D9F7E3', ...typeset.small, fontWeight: '600' },
});
