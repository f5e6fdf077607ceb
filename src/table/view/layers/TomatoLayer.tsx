import { StyleSheet, View } from 'react-native';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import { TomatoFlight } from '../../reactions/TomatoFlight';
import { useGameTable, useReactionsState } from '../../session/GameTableProvider';
import { forgetTomato } from '../../session/reactions/tomatoes';
import { TableVisualBoundary } from '../TableVisualBoundary';
import { TABLE_LAYERS } from '../tableLayers';

/** Tomatoes fly over the whole table. */
export function TomatoLayer() {
  const table = useGameTable();
  const tomatoes = useReactionsState((reactions) => reactions.tomatoes);
  const reducedMotion = useReducedMotion();
  return (
    <View ref={table.reactions.tomatoLayer} collapsable={false} style={styles.layer}>
      {tomatoes.map(({ id, from, to }) => {
        const end = () => forgetTomato(table, id);
        return (
          <TableVisualBoundary key={id} onFailure={end}>
            <TomatoFlight from={from} to={to} onDone={end} reducedMotion={reducedMotion} />
          </TableVisualBoundary>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: TABLE_LAYERS.tomatoes,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
});
