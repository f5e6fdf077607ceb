import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { DialogPaint } from '../../theme/dialogs/DialogSurface';
import { Glow } from '../../theme/Glow';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { isTablet } from '../../theme/scale';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import type { Tile } from '../rules/types';
import { useGameTableState } from '../session/GameTableProvider';
import { guardTableAnimation } from '../session/tableGuards';
import { DominoTile } from './tiles/DominoTile';

const PULSE_MS = 700;
const GLOW_SIZE = 340;
const TILE_BOX = { short: 41, long: 72 };

const TILES: readonly { tile: Tile; tilt: string }[] = [
  { tile: [6, 6], tilt: '-10deg' },
  { tile: [5, 3], tilt: '0deg' },
  { tile: [2, 1], tilt: '10deg' },
];

/** From 0 to 1 and back, as long as the player waits. */
function useJoinPulse(): Animated.Value {
  const [pulse] = useState(() => new Animated.Value(0));
  useEffect(
    () =>
      guardTableAnimation(() => {
        const beat = (toValue: number) =>
          Animated.timing(pulse, { toValue, duration: PULSE_MS, useNativeDriver });
        const loop = Animated.loop(Animated.sequence([beat(1), beat(0)]));
        loop.start();
        return () => loop.stop();
      }),
    [pulse],
  );
  return pulse;
}

const Preparing = () => <Text style={styles.text}>Conectando e preparando a mesa</Text>;

function EntryCountdown({ endsAt }: { endsAt: number }) {
  const seconds = useSecondsUntil(endsAt);
  if (seconds === 0) return <Preparing />;
  return <Text style={styles.text}>{`Início em ${seconds}s se todos entrarem`}</Text>;
}

export function JoinCard() {
  const waitEndsAt = useGameTableState(({ entryWaitEndsAt }) => entryWaitEndsAt);
  const pulse = useJoinPulse();
  const between = (from: number, to: number) =>
    pulse.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <View style={styles.card}>
      <DialogPaint />
      <Animated.View
        style={[styles.glow, { opacity: between(0.12, 0.32), transform: [{ scale: between(0.96, 1.06) }] }]}
      >
        <Glow color={dark.greenBright} size={GLOW_SIZE} />
      </Animated.View>
      <Spinner isTold size="large" color={dark.greenBright} />
      <Text accessibilityRole="header" style={styles.title}>
        {waitEndsAt === null ? 'Entrando na partida…' : 'Aguardando jogadores…'}
      </Text>
      {waitEndsAt === null ? <Preparing /> : <EntryCountdown endsAt={waitEndsAt} />}
      <Animated.View aria-hidden style={[styles.tiles, { transform: [{ translateY: between(0, -6) }] }]}>
        {TILES.map(({ tile, tilt }) => (
          <DominoTile key={tilt} tile={tile} box={TILE_BOX} style={{ transform: [{ rotate: tilt }] }} />
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '94%',
    maxWidth: isTablet ? 680 : 360,
    flexShrink: 1,
    alignItems: 'center',
    padding: 20,
    overflow: 'hidden',
    borderRadius: 16,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
  },
  // Its middle lies behind the spinner.
  glow: {
    position: 'absolute',
    left: '50%',
    top: 38 - GLOW_SIZE / 2,
    marginLeft: -GLOW_SIZE / 2,
    pointerEvents: 'none',
  },
  title: { marginTop: 16, color: colors.textPrimary, ...typeset.title },
  text: { marginTop: 4, color: dark.textMid, ...typeset.text },
  tiles: { flexDirection: 'row', gap: 10, marginTop: 22, marginBottom: 4 },
});
