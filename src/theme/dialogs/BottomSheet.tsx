import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FadingScroll } from '../FadingScroll';
import { GrowingTexts } from '../Text';
import { dark } from '../tokens';
import { BlurModal } from './BlurModal';
import { DialogBackdrop } from './DialogBackdrop';
import { DialogPaint } from './DialogSurface';

export interface BottomSheetProps {
  visible: boolean;
  onClose: () => void;
  /** Stays above what scrolls, as `foot` does below it. */
  head?: ReactNode;
  foot?: ReactNode;
  /** Scrolls by itself, in place of the children. */
  list?: ReactNode;
  children?: ReactNode;
}

/** A dialog that rises from the lower edge. */
export function BottomSheet({ visible, onClose, head, foot, list, children }: BottomSheetProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <BlurModal visible={visible} onRequestClose={onClose}>
      <View style={styles.place}>
        <View style={[styles.sheet, { marginBottom: bottom + 11 }]}>
          <DialogPaint />
          <GrowingTexts value>
            {head}
            {list ?? (
              <FadingScroll
                color={dark.card}
                style={styles.scroll}
                contentContainerStyle={styles.content}
                alwaysBounceVertical={false}
              >
                {children}
              </FadingScroll>
            )}
            {foot}
          </GrowingTexts>
        </View>
        <DialogBackdrop hasCloseButton onPress={onClose} />
      </View>
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'flex-end', paddingHorizontal: 11 },
  sheet: {
    width: '100%',
    maxWidth: 520,
    maxHeight: '92%',
    alignSelf: 'center',
    padding: 16,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
    overflow: 'hidden',
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 8 },
});
