import { useEffect, useRef, useState } from 'react';
import { showAlert } from '../platform/alertDialog';
import { useProtectionStore } from './protection.store';
import { fetchLossBudgetPrompt, fetchResponsiblePlayStatus, refreshProtection } from './responsiblePlay';

const ignore = () => undefined;

/** Asks, each time the lobby comes on screen, what protects the player, and what the service would like to say. */
export function useResponsiblePlayStatus(isFocused: boolean) {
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

    fetchResponsiblePlayStatus()
      .then(
        whileHere(({ protection, pauseSuggestion: suggestion }) => {
          useProtectionStore.setState({ protection });
          setPauseSuggestion(suggestion);
          if (!protection.showPauseModal || !protection.message || hasAlerted.current) return;
          hasAlerted.current = true;
          showAlert('Jogo Responsável', protection.message);
        }),
      )
      .catch(ignore);
    fetchLossBudgetPrompt()
      .then(whileHere((isDue) => isDue && setAsksForBudget(true)))
      .catch(ignore);
    return () => {
      isGone = true;
    };
  }, [isFocused]);

  return {
    pauseSuggestion,
    asksForBudget,
    closePauseSuggestion: () => {
      setPauseSuggestion(null);
      refreshProtection();
    },
    closeBudget: () => {
      setAsksForBudget(false);
      refreshProtection();
    },
  };
}
