import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LiveText } from '../../theme/LiveText';
import { tableTimeout } from '../tableGuards';
import { useTableNow } from './TableNowProvider';

/** Long enough to be noticed by a screen reader, which then reads it to the end. */
const SPOKEN_MS = 1000;

/** Tells who cannot see the table that it is their turn, once for each. */
export function TurnAnnouncer() {
  const { game, own, duo } = useTableNow();
  const [isSpeaking, setIsSpeaking] = useState(false);
  // A duo table says in its own line which of the two hands is to play.
  const turn = own.isMyTurn && !duo ? `${game.roundNumber}:${game.turnCount}` : null;

  useEffect(() => {
    if (turn === null) return undefined;
    setIsSpeaking(true);
    const timer = tableTimeout(() => setIsSpeaking(false), SPOKEN_MS);
    return () => {
      clearTimeout(timer);
      setIsSpeaking(false);
    };
  }, [turn]);

  return (
    <View style={styles.unseen}>
      <LiveText text={isSpeaking ? 'Sua vez' : null} style={styles.text} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Android's screen reader skips what has no size, or no opacity.
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', pointerEvents: 'none' },
  text: { color: 'transparent', fontSize: 1, lineHeight: 1 },
});
