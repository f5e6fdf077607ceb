import { useEffect, useState, type ReactNode } from 'react';
import { Animated } from 'react-native';
import { animateTo } from '../../../theme/motion/animateTo';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import { HAND_SELECT_MS } from '../../motion/tileTimings';
import { guardTableAnimation } from '../../tableGuards';
import { useTurnPulse } from '../hud/useTurnPulse';
import { DEAL_DROP, GLOW_PULSE, handTileStyles, LIFT } from './handTileMotion';

export interface AnimatedHandTileProps {
  isLifted: boolean;
  isGlowing: boolean;
  /** On its way to the board. Its place in the hand stays. */
  isHidden: boolean;
  /** From 0 to 1 while the tile is being dealt. */
  reveal?: Animated.Value;
  children: ReactNode;
}

/** Lifts a tile of the hand that is chosen or can be. */
export function AnimatedHandTile({ isLifted, isGlowing, isHidden, reveal, children }: AnimatedHandTileProps) {
  const reducedMotion = useReducedMotion();
  const [lift] = useState(() => new Animated.Value(isLifted ? 1 : 0));
  useEffect(
    () => guardTableAnimation(() => animateTo(lift, isLifted ? 1 : 0, reducedMotion ? 0 : HAND_SELECT_MS)),
    [lift, isLifted, reducedMotion],
  );

  const translateY = lift.interpolate({ inputRange: [0, 1], outputRange: [0, LIFT.y] });
  const scale = lift.interpolate({ inputRange: [0, 1], outputRange: [1, LIFT.scale] });
  const tile = (
    <Animated.View
      aria-hidden={isHidden}
      style={[{ transform: [{ translateY }, { scale }] }, isHidden && handTileStyles.hidden]}
    >
      {isGlowing && <Glow isStill={reducedMotion} />}
      {children}
    </Animated.View>
  );
  return (
    <Animated.View style={[{ zIndex: isLifted ? 1 : 0 }, reveal && dealtStyle(reveal)]}>{tile}</Animated.View>
  );
}

function Glow({ isStill }: { isStill: boolean }) {
  const pulse = useTurnPulse(true, GLOW_PULSE);
  return (
    <Animated.View
      ref={pulse.ref}
      style={[handTileStyles.glow, isStill ? handTileStyles.stillGlow : pulse.style]}
    />
  );
}

/** The tile is set down from a little above its place. */
const dealtStyle = (reveal: Animated.Value) => ({
  opacity: reveal,
  transform: [
    { translateY: reveal.interpolate({ inputRange: [0, 1], outputRange: [DEAL_DROP, 0] }) },
    { scale: reveal.interpolate({ inputRange: [0, 1], outputRange: [0.94, 1] }) },
  ],
});
