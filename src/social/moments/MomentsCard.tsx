import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DialogSurface } from '../../theme/dialogs/DialogSurface';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { noteDeparture } from '../../theme/dialogs/TapShield';
import { FadingScroll } from '../../theme/FadingScroll';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface MomentsCardProps {
  title: string;
  /** Stays below what scrolls. */
  foot?: ReactNode;
  children: ReactNode;
}

/** Either face of the moments sheet. */
export function MomentsCard({ title, foot, children }: MomentsCardProps) {
  // The other one comes up under the finger that asked for it.
  useEffect(() => noteDeparture, []);
  return (
    <DialogSurface style={styles.card}>
      <FadingScroll color={dark.card} alwaysBounceVertical={false} contentContainerStyle={styles.content}>
        <DialogTitle style={styles.title}>{title}</DialogTitle>
        {children}
      </FadingScroll>
      {foot && <View style={styles.foot}>{foot}</View>}
    </DialogSurface>
  );
}

const styles = StyleSheet.create({
  card: { maxWidth: 620 },
  content: { paddingTop: 18, paddingHorizontal: 16, paddingBottom: 16 },
  title: { color: colors.textPrimary, ...typeset.title },
  foot: { paddingHorizontal: 16, paddingBottom: 16 },
});
