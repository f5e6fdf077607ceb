import { Animated, StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { RoundBanner } from '../rules/resultTypes';
import { useTableLayout } from '../view/layout/TableLayoutProvider';
import { batidaPointsHeadline, batidaTypeLabel } from './roundResultTexts';
import { useEntrance } from './useEntrance';
import { useSpringIn } from './useSpringIn';

interface BatidaPlateProps {
  banner: RoundBanner;
  isOwnSide: boolean;
  /** Where everyone plays for themselves. */
  winner?: string;
}

/** There the plate shares its row. */
const LYING_NARROW_BELOW = 640;
const NARROW_BELOW = 340;

/** A lying tile: how the round was won at the left, the points at the right. */
export function BatidaPlate({ banner, isOwnSide, winner }: BatidaPlateProps) {
  const entrance = useEntrance(0.92, 340);
  const scale = useSpringIn(0.9, 6);
  const { isPortrait, width } = useTableLayout();
  const isNarrow = width < (isPortrait ? NARROW_BELOW : LYING_NARROW_BELOW);
  const [points, unit] = batidaPointsHeadline(banner)?.split(' ') ?? [];
  return (
    <Animated.View style={[entrance, { transform: [...entrance.transform, { scale }] }]}>
      <IvoryTile edgeRight={1.5} edgeBelow={3} style={styles.tile}>
        {banner.neutralOut ? (
          <Text style={styles.noPoints}>RODADA SEM PONTOS</Text>
        ) : (
          <View style={styles.half}>
            {winner && (
              <Text numberOfLines={1} style={[styles.small, styles.winner]}>
                {winner}
              </Text>
            )}
            <Text style={[styles.large, isNarrow && styles.narrow, winner && styles.underWinner]}>
              BATIDA!
            </Text>
            <Text style={styles.small}>{batidaTypeLabel(banner.winType)}</Text>
          </View>
        )}
        {points && (
          <>
            <View style={styles.groove}>
              <Gradient colors={['#F6DF9E', '#D9AE55', '#A87C2A']} style={styles.pin} />
            </View>
            <View style={styles.half}>
              <Text style={[styles.large, { color: isOwnSide ? ivory.prize : '#B42318' }]}>{points}</Text>
              <Text style={styles.small}>{unit}</Text>
            </View>
          </>
        )}
      </IvoryTile>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tile: { height: 70, flexDirection: 'row', alignItems: 'center', borderRadius: 12 },
  half: { flex: 1, alignItems: 'center', paddingHorizontal: 8 },
  large: {
    color: ivory.ink,
    fontSize: 32,
    lineHeight: 34,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
    letterSpacing: -0.3,
  },
  narrow: { fontSize: 28 },
  underWinner: { fontSize: 24, lineHeight: 28 },
  small: { color: ivory.label, ...typeset.small, fontWeight: '700', letterSpacing: 0.6 },
  winner: { color: ivory.ink },
  noPoints: {
    flex: 1,
    color: ivory.ink,
    ...typeset.title,
    textAlign: 'center',
  },
  groove: {
    width: 2,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 1,
    backgroundColor: ivory.groove,
  },
  pin: { width: 12, height: 12, borderRadius: 6 },
});
