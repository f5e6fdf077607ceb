import { StyleSheet, View } from 'react-native';
import type { ToastEntry } from '../../store/toast.store';
import { LAYERS } from '../layers';
import { READ_ALOUD } from '../LiveText';
import { useTopInset } from '../systemInsets';
import { Text } from '../Text';
import { colors } from '../tokens';
import { typeset } from '../typeset';
import { LOOKS } from './ToastRow';

/** Stands for as long as the line is gone: at the very edge, above all that is read, and taps go through it. */
export function LineNotice({ message, type }: ToastEntry) {
  const { background, accent } = LOOKS[type];
  return (
    <View style={[styles.edge, { top: useTopInset() }]}>
      <Text {...READ_ALOUD} style={[styles.text, { backgroundColor: background, borderColor: accent }]}>
        {message}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  edge: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: LAYERS.toasts,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  text: {
    paddingHorizontal: 10,
    paddingBottom: 1,
    borderWidth: 1,
    borderTopWidth: 0,
    borderBottomLeftRadius: 8,
    borderBottomRightRadius: 8,
    overflow: 'hidden',
    color: colors.textPrimary,
    ...typeset.tiny,
  },
});
