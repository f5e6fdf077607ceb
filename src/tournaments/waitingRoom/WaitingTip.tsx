import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { WAITING_TIPS } from './waitingRoomTexts';

const TIP_MS = 9000;
const LONGEST_TIP = WAITING_TIPS.reduce((longest, tip) => (tip.length > longest.length ? tip : longest), '');

/** One thing after another that is worth knowing. */
export function WaitingTip() {
  const [index, setIndex] = useState(0);
  useFocusEffect(
    useCallback(() => {
      const timer = setInterval(() => setIndex((shown) => (shown + 1) % WAITING_TIPS.length), TIP_MS);
      return () => clearInterval(timer);
    }, []),
  );
  return (
    <View>
      {/* As high as the longest, or all below would jump. */}
      <Text aria-hidden importantForAccessibility="no" style={[styles.tip, styles.longest]}>
        {LONGEST_TIP}
      </Text>
      <Text style={[styles.tip, styles.shown]}>{WAITING_TIPS[index]}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tip: { paddingLeft: 2, color: dark.text, ...typeset.note },
  longest: { opacity: 0 },
  shown: { position: 'absolute', top: 0, left: 0, right: 0 },
});
