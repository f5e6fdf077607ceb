import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { WAITING_TIPS } from '../model/waitingRoomTexts';

const TIP_MS = 9000;

/** One thing after another that is worth knowing. */
export function WaitingTip() {
  const [index, setIndex] = useState(0);
  useFocusEffect(
    useCallback(() => {
      const timer = setInterval(() => setIndex((shown) => (shown + 1) % WAITING_TIPS.length), TIP_MS);
      return () => clearInterval(timer);
    }, []),
  );
  return <Text style={styles.tip}>{WAITING_TIPS[index]}</Text>;
}

const styles = StyleSheet.create({
  // As high as the longest, or all below would jump.
  tip: { minHeight: 60, paddingLeft: 2, color: dark.text, ...typeset.note },
});
