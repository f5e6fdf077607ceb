import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { radius } from '../../theme/tokens';
import { RANK_CARD_GRADIENTS, RANK_COLORS, type LeagueRank } from '../../utils/leagueRanks';

interface LeagueSurfaceProps {
  rank: LeagueRank;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A card about the player's league, in its colours. */
export const LeagueSurface = ({ rank, style, children }: LeagueSurfaceProps) => (
  <Gradient
    colors={RANK_CARD_GRADIENTS[rank]}
    style={[styles.card, { borderColor: `${RANK_COLORS[rank]}55` }, style]}
  >
    {children}
  </Gradient>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    overflow: 'hidden',
    padding: 12,
    borderRadius: radius.lg,
    borderWidth: 1,
  },
});
