import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import { EdgePressable } from '../theme/EdgePressable';
import { Icon } from '../theme/icons';
import { Text } from '../theme/Text';
import { dark, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { centeredRect } from './board/rects';
import { DominoTileView } from './tiles/DominoTileView';
import { TileFxBurst } from './motion/TileFxBurst';
import type { TileFxId } from './rules/tileFx';

const STAGE = { width: 220, height: 180 };
const TILE = { short: 54, long: 96 };
const LANDING = centeredRect({ x: STAGE.width / 2, y: STAGE.height / 2 }, TILE.short, TILE.long);
/** Of the stage: the largest burst fits whole into 184 px. */
const SCALE = 0.55;

const noop = () => undefined;

interface TileFxPreviewProps {
  effect: TileFxId;
  /** In a lower place: its share of the full height. */
  share?: number;
}

/** A tile that has just been laid, with what it sets off. Fills the place in which it stands. */
export function TileFxPreview({ effect, share = 1 }: TileFxPreviewProps) {
  const [impact, setImpact] = useState(1);
  return (
    <View style={styles.place}>
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel="Prévia do efeito de colocação"
        style={[styles.stage, { transform: [{ scale: SCALE * share }] }]}
      >
        <DominoTileView tile={[3, 2]} box={TILE} />
        <TileFxBurst key={impact} impact={{ id: impact, effect, rect: LANDING }} onDone={noop} />
      </View>
      <EdgePressable
        accessibilityLabel="Repetir prévia"
        style={styles.again}
        onPress={() => setImpact((count) => count + 1)}
      >
        <Icon icon={RotateCcw} size={14} strokeWidth={2.4} />
        <Text style={styles.againText}>Repetir</Text>
      </EdgePressable>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  stage: { ...STAGE, alignItems: 'center', justifyContent: 'center' },
  again: {
    position: 'absolute',
    right: 10,
    bottom: 10,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 10,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: '#0C1812',
  },
  againText: { color: dark.text, ...typeset.small, fontWeight: '600' },
});
