/*
 * Offers a match against the computer once a search has lasted FREE_AI_OFFER_DELAY_MS, in a layout
 * that adapts to low windows. The start time sets a timer, and nothing is rendered before it
 * fires. The button starts acceptAiOffer, and the phase passed in by the parent shows whether that
 * request is under way.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { joinLastWords } from '../../utils/joinLastWords';
import { FREE_AI_OFFER_DELAY_MS, type FreeQueueBotPhase } from '../model/freeQueueBot';
import { acceptAiOffer } from './botFill';

/**
 * Remembers which time has passed. If the time changes from 1000 to 5000 after the first timer
 * fired, the state still holds 1000, so the answer is false until the timer for 5000 fires.
 */
function useHasPassed(time: number): boolean {
  const [passed, setPassed] = useState<number | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setPassed(time), time - Date.now());
    // Without this, the timer of an earlier time could fire late and overwrite the state with that
    // time.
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
export function FreeQueueAiOfferCard({ startedAt, phase }: FreeQueueAiOfferProps) {
  const isOffered = useHasPassed(startedAt + FREE_AI_OFFER_DELAY_MS);
  const isLow = useIsLowWindow();
  const tapGuard = useTapGuard(String(isOffered));
  if (!isOffered) return null;
  const isBusy = phase !== 'waiting_human';
  // Built once for two places: beside the button under the title when the window is low, below the
  // button otherwise.
  const hint = <Text style={styles.hint}>Continuamos procurando jogadores reais enquanto você aguarda.</Text>;
  return (
    <View accessibilityLiveRegion="polite" style={[styles.panel, isLow && styles.lowPanel, tapGuard]}>
      <View style={isLow && styles.beside}>
        <Text style={styles.title}>{joinLastWords('Encontramos uma partida contra IA!')}</Text>
        {isLow && hint}
      </View>
      <Button
        title={isBusy ? 'Preparando partida contra IA...' : 'Aceitar partida'}
        busy={isBusy}
        style={styles.accept}
        onPress={() => void acceptAiOffer()}
      />
      {!isLow && hint}
    </View>
  );
}

/**
 * lowPanel follows panel in the style array, so its marginTop of 12 wins over 20. Its row
 * direction puts the button next to the texts, which take the remaining width through beside.
 */
const styles = StyleSheet.create({
  panel: {
    alignSelf: 'stretch',
    gap: 12,
    marginTop: 20,
    padding: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  lowPanel: { flexDirection: 'row', alignItems: 'center', marginTop: 12 },
  beside: { flex: 1, gap: 4 },
  title: { color: colors.textPrimary, ...typeset.row, fontWeight: '700', textAlign: 'center' },
  accept: { minHeight: 50 },
  hint: { color: dark.textSecond, ...typeset.small, textAlign: 'center' },
});
