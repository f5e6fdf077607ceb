/*
 * Offers a match against the computer once a search has lasted FREE_AI_OFFER_DELAY_MS. A timer
 * worked out from the start time decides when the panel appears, and until then nothing is
 * rendered. Pressing the button hands over to acceptAiOffer, and a phase other than waiting_human
 * turns the button busy.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { FREE_AI_OFFER_DELAY_MS, type FreeQueueBotPhase } from '../model/freeQueueBot';
import { acceptAiOffer } from './botFill';

/**
 * The state holds the time that the timer fired for, not a boolean, so a new time answers false in
 * the very render that brings it, without a reset.
 */
function useHasPassed(time: number): boolean {
  const [passed, setPassed] = useState<number | null>(null);
  useEffect(() => {
    // A time already gone gives a negative delay, which fires as soon as possible; the first
    // render still answers false.
    const timer = setTimeout(() => setPassed(time), time - Date.now());
    return () => clearTimeout(timer);
  }, [time]);
  return passed === time;
}

interface FreeQueueAiOfferProps {
  /** Of the search, in epoch ms. */
  startedAt: number;
  phase: FreeQueueBotPhase;
}

/** After a while without company, a match against the computer. */
export function FreeQueueAiOffer({ startedAt, phase }: FreeQueueAiOfferProps) {
  const isOffered = useHasPassed(startedAt + FREE_AI_OFFER_DELAY_MS);
  // Stands above the early return because hooks must run in the same order on each render. Its key
  // turns from "false" to "true" when the panel appears.
  const tapGuard = useTapGuard(String(isOffered));
  if (!isOffered) return null;
  const isBusy = phase !== 'waiting_human';
  return (
    <View accessibilityLiveRegion="polite" style={[styles.panel, tapGuard]}>
      <Text style={styles.title}>Encontramos uma partida contra IA!</Text>
      <Button
        title={isBusy ? 'Preparando partida contra IA...' : 'Aceitar partida'}
        busy={isBusy}
        style={styles.accept}
        onPress={() => void acceptAiOffer()}
      />
      <Text style={styles.hint}>Continuamos procurando jogadores reais enquanto você aguarda.</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    alignSelf: 'stretch',
    marginTop: 20,
    padding: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  title: {
    color: colors.textPrimary,
    fontSize: 14,
    lineHeight: 19,
    fontWeight: '700',
    textAlign: 'center',
  },
  accept: { minHeight: 50, marginTop: 12 },
  hint: { marginTop: 13, color: dark.textSecond, fontSize: 12, lineHeight: 16, textAlign: 'center' },
});
