import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { TileFxBurst } from '../TileFxBurst';
import { FlightItem } from './FlightItem';
import type { TileFlight, TileImpact } from './types';

interface TileFlightOverlayProps {
  flights: readonly TileFlight[];
  impacts: readonly TileImpact[];
  /** Flights are placed in this view. */
  containerRef: RefObject<View | null>;
  onFlightArrive: (id: number) => void;
  onFlightCancel: (id: number) => void;
  onImpactDone: (id: number) => void;
  hideFx: boolean;
}

/** The tiles in the air above the whole table, and below them the bursts of those that have come to rest. */
export const TileFlightOverlay = ({
  flights,
  impacts,
  containerRef,
  onFlightArrive,
  onFlightCancel,
  onImpactDone,
  hideFx,
}: TileFlightOverlayProps) => (
  <View ref={containerRef} testID="tile-flight-overlay" collapsable={false} aria-hidden style={styles.layer}>
    {!hideFx &&
      impacts.map((impact) => <TileFxBurst key={impact.id} impact={impact} onDone={onImpactDone} />)}
    {flights.map((flight) => (
      <FlightItem
        key={flight.id}
        flight={flight}
        showsTrail={!hideFx}
        onArrive={onFlightArrive}
        onCancel={onFlightCancel}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
