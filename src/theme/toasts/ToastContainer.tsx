import { StyleSheet, View } from 'react-native';
import { useToastStore } from '../../store/toast.store';
import { useTopmostDialog } from '../dialogs/openDialogs';
import { LAYERS } from '../layers';
import { useTopMargin } from '../systemInsets';
import { GrowingTexts } from '../Text';
import { spacing } from '../tokens';
import { ToastRow } from './ToastRow';

/** Every dialog has one, and so have the screens: the toasts show in that of the topmost layer. */
export function ToastContainer({ dialog }: { dialog?: string }) {
  const toasts = useToastStore((state) => state.toasts);
  const isTopmost = useTopmostDialog() === dialog;
  const top = useTopMargin();
  if (!isTopmost || toasts.length === 0) return null;

  return (
    <View style={[styles.column, { top }]}>
      <GrowingTexts value>
        {toasts.map((entry) => (
          <ToastRow key={entry.id} entry={entry} />
        ))}
      </GrowingTexts>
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
