/*
 * Moves a hand tile with two `Animated` values that never touch each other: one runs once when a
 * dealt tile mounts, the other follows `isLifted`. Each drives a view of its own, the deal outside
 * and the lift inside, so a tile can be lifted while it is still arriving.
 */
import { useEffect, useLayoutEffect, useState, type ReactNode } from 'react';
import { Animated, Easing } from 'react-native';
import { animateTo, useNativeDriver } from '../../../theme/motion/animateTo';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import { HAND_SELECT_MS } from '../../motion/tileTimings';
import { guardTableAnimation } from '../../session/tableGuards';
import { useTurnPulse } from '../hud/useTurnPulse';
import { DEAL, GLOW_PULSE, handTileStyles, LIFT } from './handTileMotion';

export interface AnimatedHandTileProps {
  isLifted: boolean;
  isGlowing: boolean;
  /** On its way to the board. Its place in the hand stays. */
  isHidden: boolean;
  /** For a tile that comes with a deal. */
  dealtAfterMs?: number;
  children: ReactNode;
}

/** Once, as the tile comes: those before it may be played meanwhile. */
function useDeal(dealtAfterMs: number | undefined) {
  // Without a delay the share starts at 1, so the tile stands in its place from the first frame.
  // At 0 it is invisible until its turn comes.
  const [share] = useState(() => new Animated.Value(dealtAfterMs === undefined ? 1 : 0));
  // A layout effect, so the deal is set going before the tile is painted. The empty list keeps a
  // later change of the delay, as positions shift, from dealing the tile again.
  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        if (dealtAfterMs === undefined) return undefined;
        const deal = Animated.timing(share, {
          toValue: 1,
          delay: dealtAfterMs,
          duration: DEAL.tileMs,
          easing: Easing.out(Easing.cubic),
          useNativeDriver,
        });
        deal.start();
        return () => deal.stop();
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [],
  );
  // Halfway, at 0.5, the tile is half visible, half of `DEAL.drop` away and at scale 0.97.
  const translateY = share.interpolate({ inputRange: [0, 1], outputRange: [DEAL.drop, 0] });
  const scale = share.interpolate({ inputRange: [0, 1], outputRange: [0.94, 1] });
  return { opacity: share, transform: [{ translateY }, { scale }] };
}

/** Lifts a tile of the hand that is chosen or can be. */
export function AnimatedHandTile({
  isLifted,
  isGlowing,
  isHidden,
  dealtAfterMs,
  children,
}: AnimatedHandTileProps) {
  const reducedMotion = useReducedMotion();
  const dealt = useDeal(dealtAfterMs);
  // Starts at the current state, so a tile that mounts already lifted does not rise first.
  const [lift] = useState(() => new Animated.Value(isLifted ? 1 : 0));
  useEffect(
    () => guardTableAnimation(() => animateTo(lift, isLifted ? 1 : 0, reducedMotion ? 0 : HAND_SELECT_MS)),
    [lift, isLifted, reducedMotion],
  );

  const translateY = lift.interpolate({ inputRange: [0, 1], outputRange: [0, LIFT.y] });
  const scale = lift.interpolate({ inputRange: [0, 1], outputRange: [1, LIFT.scale] });
  // A hidden tile keeps its view, and with it its place in the row. The glow comes before the
  // children and so is drawn beneath them.
  const tile = (
    <Animated.View
      aria-hidden={isHidden}
      style={[{ transform: [{ translateY }, { scale }] }, isHidden && handTileStyles.hidden]}
    >
      {isGlowing && <Glow isStill={reducedMotion} />}
      {children}
    </Animated.View>
  );
  // The order is set on the outer view, since that is the one lying among the other tiles.
  return <Animated.View style={[{ zIndex: isLifted ? 1 : 0 }, dealt]}>{tile}</Animated.View>;
}

/**
 * Mounted only while the tile glows, so the pulse can be asked for with a constant true. With
 * reduced motion a fixed style replaces the pulsing one.
 */
function Glow({ isStill }: { isStill: boolean }) {
  const pulse = useTurnPulse(true, GLOW_PULSE);
  return (
    <Animated.View
      ref={pulse.ref}
      style={[handTileStyles.glow, isStill ? handTileStyles.stillGlow : pulse.style]}
    />
  );
}
