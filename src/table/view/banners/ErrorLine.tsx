import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { LiveText } from '../../../theme/LiveText';
import { useNativeDriver } from '../../../theme/motion/animateTo';
import { colors } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { useGameTableState } from '../../session/GameTableProvider';
import { ERROR_FADE_MS, ERROR_HOLD_MS } from '../../session/tableMessages';
import { guardTableAnimation } from '../../session/tableGuards';
import { TABLE_LAYERS } from '../tableLayers';

/** What has just gone wrong. Texts that stay belong to the way into the table. */
export function ErrorLine() {
  const error = useGameTableState((state) => (state.error?.isPassing ? state.error : null));
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(
    () =>
      guardTableAnimation(() => {
        if (!error) return undefined;
        const fade = Animated.timing(opacity, {
          toValue: 0,
          delay: ERROR_HOLD_MS,
          duration: ERROR_FADE_MS,
          useNativeDriver,
        });
        fade.start();
        return () => {
          fade.stop();
          opacity.setValue(1);
        };
      }),
    [error, opacity],
  );

  return (
    <Animated.View style={[styles.line, { opacity }]}>
      <LiveText text={error?.text} style={styles.text} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    left: 16,
    right: 16,
    top: 70,
    zIndex: TABLE_LAYERS.messages,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  // White on this red has a contrast of 2.8 : 1 only.
  text: {
    overflow: 'hidden',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 10,
    color: '#2A0808',
    backgroundColor: colors.error,
    ...typeset.row,
    fontWeight: '700',
    textAlign: 'center',
  },
});
