import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { MovingView } from '../../theme/motion/MovingView';
import { useSetDown } from '../../theme/motion/useSetDown';
import { ProgressBar } from '../../theme/ProgressBar';
import { sfx } from '../../theme/sound/sfx';
import { ivory } from '../../theme/tokens';
import type { TournamentRoundProgress } from '../result/tournamentMyResult';

const MOST_TILES = 8;
const MOST_IN_A_ROW = 5;
const TILE_W = 40;
const GAP = 6;

function TablePlace({ isFinished }: { isFinished: boolean }) {
  const motion = useSetDown(isFinished);
  return (
    <MovingView ref={motion.ref} style={motion.style}>
      {isFinished ? (
        <IvoryTile edgeRight={0.5} edgeBelow={1.5} style={styles.tile}>
          <View style={styles.groove} />
        </IvoryTile>
      ) : (
        <View style={[styles.tile, styles.place]}>
          <View style={[styles.groove, styles.placeGroove]} />
        </View>
      )}
    </MovingView>
  );
}

type FinishedTablesProps = Pick<TournamentRoundProgress, 'gamesFinished' | 'gamesInProgress'>;

/** Each table of the round lays down a tile when it ends. A text beside them tells the numbers. */
export function FinishedTables({ gamesFinished, gamesInProgress }: FinishedTablesProps) {
  const total = gamesFinished + gamesInProgress;
  const before = useRef(gamesFinished);
  useEffect(() => {
    if (gamesFinished > before.current) sfx.buttonClick();
    before.current = gamesFinished;
  }, [gamesFinished]);

  if (total === 0) return null;
  if (total > MOST_TILES) return <ProgressBar share={gamesFinished / total} height={8} style={styles.bar} />;
  const inARow = total > MOST_IN_A_ROW ? Math.ceil(total / 2) : total;
  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.tiles, { maxWidth: inARow * (TILE_W + GAP) }]}
    >
      {Array.from({ length: total }, (_, index) => (
        <TablePlace key={index} isFinished={index < gamesFinished} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: GAP, marginTop: 12 },
  bar: { alignSelf: 'stretch', marginTop: 14, marginHorizontal: 8 },
  tile: { width: TILE_W, height: 20, alignItems: 'center', justifyContent: 'center', borderRadius: 4 },
  groove: { width: 1, height: 14, backgroundColor: ivory.groove },
  place: { borderWidth: 1.5, borderStyle: 'dashed', borderColor: 'rgba(220,230,221,0.5)' },
  placeGroove: { height: 11, backgroundColor: 'rgba(220,230,221,0.35)' },
});
