import { useEffect, useRef, useState } from 'react';
import { showAlert } from '../platform/alertDialog';
import { fetchLossBudgetPrompt } from './lossBudget/lossBudgetPrompt';
import { refreshProtection } from './protection.store';

/** Asks, each time the lobby comes on screen, what protects the player, and what the service would like to say. */
export function useProtectionPrompts(isFocused: boolean) {
  const [pauseSuggestion, setPauseSuggestion] = useState<string | null>(null);
  const [asksForBudget, setAsksForBudget] = useState(false);
  const hasAlerted = useRef(false);

  useEffect(() => {
    if (!isFocused) return undefined;
    let isGone = false;
    const whileHere =
      <Answer>(take: (answer: Answer) => void) =>
      (answer: Answer) => {
        if (!isGone) take(answer);
      };

    const hasHeard = refreshProtection().then(
      whileHere((protection) => {
        if (!protection) return;
        setPauseSuggestion(protection.pauseSuggestion);
        if (!protection.showPauseModal || !protection.message || hasAlerted.current) return;
        hasAlerted.current = true;
        showAlert('Jogo Responsável', protection.message);
      }),
    );
    // A pause may be suggested, which comes first.
    Promise.all([fetchLossBudgetPrompt(), hasHeard])
      .then(whileHere(([isDue]) => isDue && setAsksForBudget(true)))
      .catch(() => undefined);
    return () => {
      isGone = true;
    };
  }, [isFocused]);

  return {
    pauseSuggestion,
    asksForBudget,
    closePauseSuggestion: () => {
      setPauseSuggestion(null);
      void refreshProtection();
    },
    closeBudget: () => {
      setAsksForBudget(false);
      void refreshProtection();
    },
  };
}
