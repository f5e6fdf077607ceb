import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../../theme/EdgePressable';
import { Text } from '../../../theme/Text';
import { dark } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { joinLastWords } from '../../../utils/joinLastWords';
import { DOUBLES_SOLO_INTRO } from '../../rules/rulesTexts';
import { tableTimeout } from '../../session/tableGuards';
import { useIsPlacingTile } from '../drag/useIsPlacingTile';
import { TABLE_LAYERS } from '../tableLayers';
import { useTableNow } from '../TableNowProvider';

const SHOWN_MS = 7000;

/** Says once, at the start, what is different at a table with two hands. */
export function DuoIntroCard() {
  const isDuo = useTableNow().duo !== null;
  const [isOpen, setIsOpen] = useState(false);
  useEffect(() => {
    if (!isDuo) return undefined;
    setIsOpen(true);
    const timer = tableTimeout(() => setIsOpen(false), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [isDuo]);

  const isPlacing = useIsPlacingTile();
  useEffect(() => {
    if (isPlacing) setIsOpen(false);
  }, [isPlacing]);

  return (
    <View accessibilityLiveRegion="polite" collapsable={false} style={styles.place}>
      {isOpen && (
        <EdgePressable onPress={() => setIsOpen(false)} style={styles.card}>
          <Text style={styles.title}>DUPLAS SOLO</Text>
          <Text style={styles.text}>{joinLastWords(DOUBLES_SOLO_INTRO)}</Text>
          <Text style={styles.hint}>Toque para fechar</Text>
        </EdgePressable>
      )}
    </View>
  );
}

const centred = { textAlign: 'center' } as const;

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 16,
    right: 16,
    top: '38%',
    zIndex: TABLE_LAYERS.messages,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  card: {
    maxWidth: 360,
    gap: 4,
    padding: 16,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
    backgroundColor: '#0C1812',
  },
  title: { ...centred, color: dark.text, ...typeset.money, fontWeight: '800' },
  text: { ...centred, color: dark.textQuiet, ...typeset.text },
  hint: { ...centred, color: dark.textSecond, ...typeset.small, marginTop: 4 },
});
