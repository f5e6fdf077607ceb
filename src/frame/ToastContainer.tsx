import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useToastStore } from '../store/toast.store';
import { LAYERS } from '../theme/layers';
import { spacing } from '../theme/tokens';
import { ToastRow } from './parts/ToastRow';

export function ToastContainer() {
  const toasts = useToastStore((state) => state.toasts);
  const insets = useSafeAreaInsets();
  if (toasts.length === 0) return null;

  return (
    <View style={[styles.column, { top: insets.top + 8 }]}>
      {toasts.map((entry) => (
        <ToastRow key={entry.id} {...entry} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    left: '15%',
    right: '15%',
    zIndex: LAYERS.toasts,
    alignItems: 'center',
    gap: spacing.sm,
    pointerEvents: 'box-none',
  },
});
