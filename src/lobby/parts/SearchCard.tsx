import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { DialogSurface } from '../../theme/dialogs/DialogSurface';
import { Glow } from '../../theme/Glow';
import { isTablet } from '../../theme/scale';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { SearchRing } from './SearchRing';

const GLOW_SIDE = 340;
const ROOMY_WINDOW_H = 640;

interface SearchCardProps {
  titleId: string;
  title: string;
  text: string;
  /** Leaves its room to what stands beside it. */
  isSmall: boolean;
  actions: ReactNode;
  children?: ReactNode;
}

/** What the player waits for, and what there is to do meanwhile. */
export function SearchCard({ titleId, title, text, isSmall, actions, children }: SearchCardProps) {
  const isLow = useWindowDimensions().height < ROOMY_WINDOW_H;
  const isLying = useIsLowWindow();
  const isTight = isLow || isSmall;
  return (
    <DialogSurface style={[styles.card, isLying && styles.lyingCard, isSmall && styles.smallCard]}>
      {!isSmall && (
        <Glow
          color={dark.greenBright}
          size={GLOW_SIDE}
          strength={0.26}
          style={[styles.glow, { top: (isLow ? 48 : 68) - GLOW_SIDE / 2 }]}
        />
      )}
      <ScrollView
        style={styles.scroll}
        contentContainerStyle={[styles.content, isTight && styles.tightContent]}
        alwaysBounceVertical={false}
      >
        <View style={[styles.head, isLying && styles.lyingHead]}>
          {!isSmall && <SearchRing size={isLow ? 64 : undefined} />}
          <View accessibilityLiveRegion="polite" style={styles.texts}>
            <Text id={titleId} accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
            {!isSmall && <Text style={styles.text}>{text}</Text>}
          </View>
        </View>
        {children}
      </ScrollView>
      <View
        style={[styles.actions, isTight && styles.tightActions, (isLying || isSmall) && styles.actionsInRow]}
      >
        {actions}
      </View>
    </DialogSurface>
  );
}

const styles = StyleSheet.create({
  card: { maxWidth: isTablet ? 540 : 360 },
  lyingCard: { maxWidth: 560 },
  smallCard: { flexShrink: 1, maxWidth: 460, marginVertical: 0 },
  // Centred on the ring.
  glow: { position: 'absolute', left: '50%', marginLeft: -GLOW_SIDE / 2, pointerEvents: 'none' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center', padding: 20, paddingBottom: 0 },
  tightContent: { padding: 16, paddingBottom: 0 },
  head: { alignItems: 'center', gap: 16 },
  lyingHead: { flexDirection: 'row' },
  texts: { alignItems: 'center', gap: 4 },
  title: { color: colors.textPrimary, ...typeset.title, textAlign: 'center' },
  text: { color: dark.textMid, ...typeset.text, textAlign: 'center' },
  actions: { gap: 8, padding: 20, paddingTop: 16 },
  tightActions: { padding: 16, paddingTop: 12 },
  actionsInRow: { flexDirection: 'row' },
});
