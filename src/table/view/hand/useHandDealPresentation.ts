import { useLayoutEffect, useMemo } from 'react';
import { Animated, Easing } from 'react-native';
import { useNativeDriver } from '../../../theme/motion/animateTo';
import { prefersReducedMotionSync } from '../../../theme/motion/reducedMotion';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { guardTableAnimation, tableTimeout } from '../../tableGuards';

const TILE_SPACING_MS = 65;
const TILE_MS = 250;
const SLACK_MS = 120;

const revealTile = (reveal: Animated.Value): Animated.CompositeAnimation =>
  Animated.timing(reveal, {
    toValue: 1,
    duration: TILE_MS,
    easing: Easing.out(Easing.cubic),
    useNativeDriver,
  });

/** Shows a new hand tile by tile: from 0 to 1 for each position, and nothing once all of them are there. */
export function useHandDealPresentation(): readonly Animated.Value[] | undefined {
  const { state } = useGameTable();
  const tileCount = useGameTableState(({ dealTileCount }) => dealTileCount);
  const reveals = useMemo(
    () =>
      tileCount > 0 && !prefersReducedMotionSync()
        ? Array.from({ length: tileCount }, () => new Animated.Value(0))
        : undefined,
    [tileCount],
  );

  // The first tile is on its way in the very frame that brings the table.
  useLayoutEffect(() => {
    if (tileCount === 0) return undefined;
    guardTableAnimation(() => Animated.stagger(TILE_SPACING_MS, reveals?.map(revealTile) ?? []).start());
    // Whatever became of the animation, the hand must not stay out of sight.
    const durationMs = TILE_SPACING_MS * (tileCount - 1) + TILE_MS + SLACK_MS;
    const end = tableTimeout(() => state.setState({ dealTileCount: 0 }), durationMs);
    return () => clearTimeout(end);
  }, [state, tileCount, reveals]);

  return reveals;
}
