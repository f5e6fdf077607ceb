import { useEffect, useEffectEvent } from 'react';
import type { useReactionKeys as useNativeReactionKeys } from './useReactionKeys';

const COLUMNS = 3;
const STEPS: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -COLUMNS,
  ArrowDown: COLUMNS,
};

/** Whoever opens the panel by keys is in it at once, moves by arrows, and is back at the button when it closes. */
export const useReactionKeys: typeof useNativeReactionKeys = (panel, isOpen, onClose) => {
  const close = useEffectEvent(onClose);

  useEffect(() => {
    if (!isOpen) return undefined;
    const items = [...(panel.current as unknown as HTMLElement).children] as HTMLElement[];
    // A button that was tapped has the focus too, but does not show it.
    const button = document.querySelector<HTMLElement>('[aria-expanded="true"]:focus-visible');
    if (button) items[0].focus();

    const follow = (event: KeyboardEvent) => {
      if (event.key === 'Escape') return close();
      const step = STEPS[event.key];
      const from = items.indexOf(document.activeElement as HTMLElement);
      if (step === undefined || from < 0) return;
      event.preventDefault();
      items[from + step]?.focus();
    };
    document.addEventListener('keydown', follow);
    return () => {
      document.removeEventListener('keydown', follow);
      if (document.activeElement === document.body) button?.focus();
    };
  }, [isOpen, panel]);
};
