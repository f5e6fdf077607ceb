import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useNativeDriver } from '../../theme/animateTo';
import { guardTableAnimation } from '../tableGuards';
import type { TileFxKey, TileFxLayer } from './tileFxInk';

export interface TileFxMotionLayerProps {
  layer: TileFxLayer;
  ms: number;
  /** Keeps to the pace of a tile that slows towards its place. */
  isSlowing?: boolean;
  onDone?: () => void;
}

const SLOWING = Easing.out(Easing.cubic);

/** A drawing that is made once; only the view around it moves. It begins when it is mounted. */
export function TileFxMotionLayer({ layer, ms, isSlowing = false, onDone }: TileFxMotionLayerProps) {
  const [progress] = useState(() => new Animated.Value(0));
  const finish = useEffectEvent(() => onDone?.());
  useEffect(
    () =>
      guardTableAnimation(() => {
        progress.setValue(0);
        const motion = Animated.timing(progress, {
          toValue: 1,
          duration: ms,
          easing: isSlowing ? SLOWING : Easing.linear,
          useNativeDriver,
          isInteraction: false,
        });
        motion.start(({ finished }) => finished && finish());
        return () => motion.stop();
      }),
    [progress, ms, isSlowing],
  );

  const inputRange = layer.keys.map(({ t }) => t);
  const follow = <Output extends number | string>(read: (key: TileFxKey) => Output) =>
    progress.interpolate({ inputRange, outputRange: layer.keys.map(read) as number[] | string[] });
  const transform = [{ rotate: follow(({ turn }) => `${turn}deg`) }, { scale: follow(({ scale }) => scale) }];
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { opacity: follow(({ alpha }) => alpha), transform }]}>
      <Svg width="100%" height="100%" viewBox="-112 -112 224 224">
        {layer.ink.map(({ width, fill = 'none', ...mark }, index) => (
          <Path
            key={index}
            {...mark}
            fill={fill}
            strokeWidth={width}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        ))}
      </Svg>
    </Animated.View>
  );
}
