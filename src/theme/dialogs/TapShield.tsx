import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { create } from 'zustand';
import { useTapGuard } from './useTapGuard';

/** How often something has gone that lay over a screen or a dialog. */
const useDepartures = create<number>(() => 0);

export const noteDeparture = () => useDepartures.setState((count) => count + 1, true);

/**
 * Every dialog has one, and so have the screens. The second tap of a quick pair is meant for what has just gone: nothing
 * below takes it, whatever takes touches of its own there.
 */
export function TapShield() {
  const departures = useDepartures();
  const [before] = useState(departures);
  const isUp = useTapGuard(String(departures)).pointerEvents === 'none';
  return isUp && departures !== before && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
