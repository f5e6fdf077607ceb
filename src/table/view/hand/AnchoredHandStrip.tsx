/*
 * Lays out one hand as wrapping rows and hands each tile's slot the sizes, axis and turn of the
 * whole hand. A resting hand is dimmed and takes no touches.
 */
import type { RefObject } from 'react';
import { StyleSheet, View, type ScrollView } from 'react-native';
import { roundTileKey } from '../../board/tileKeys';
import { HandTileSlot } from '../dock/HandTileSlot';
import type { ShownHand } from '../dock/useShownHands';
import { useTableNow } from '../TableNowProvider';
import { DEAL } from './handTileMotion';

interface AnchoredHandStripProps {
  hand: ShownHand;
  /** What scrolls the hand sideways. */
  strip?: RefObject<ScrollView | null>;
  /**
   * Each tile then waits one spacing longer than the one before: the first 0, the third twice
   * `DEAL.spacingMs`. Otherwise the delay is undefined, which means no deal at all.
   */
  isDealt?: boolean;
}

/** The tiles of one hand, in centred rows. */
export function AnchoredHandStrip({ hand, strip, isDealt }: AnchoredHandStripProps) {
  const { game } = useTableNow();
  const { tiles, grid, axis, hasTurn, isResting } = hand;
  const { short, long, gap, tilesPerRow } = grid;
  // Makes the row wrap after `tilesPerRow` tiles: 7 tiles of 30 with a gap of 4 give 238.
  const width = tilesPerRow * (short + gap);
  return (
    <View style={[styles.rows, { width }, isResting && styles.resting]}>
      {tiles.map((held, position) => {
        // Built from the tile and not its position, so a slot keeps its state when tiles before it
        // are played.
        const roundKey = roundTileKey(game.id, game.roundNumber, held.tile);
        return (
          <HandTileSlot
            key={roundKey}
            {...held}
            {...{ roundKey, short, long, gap, axis, hasTurn, strip }}
            dealtAfterMs={isDealt ? position * DEAL.spacingMs : undefined}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    // For the tiles that rise.
    rowGap: 14,
  },
  resting: { opacity: 0.38, pointerEvents: 'none' },
});
