import { useEffect, useEffectEvent } from 'react';
import { create } from 'zustand';

interface OpenDialog {
  name: string;
  close: () => void;
}

/** The last one lies on top. */
const useOpenDialogs = create<readonly OpenDialog[]>(() => []);

export function useIsOpenDialog(name: string, isOpen: boolean, onRequestClose?: () => void): void {
  const close = useEffectEvent(() => onRequestClose?.());
  useEffect(() => {
    if (!isOpen) return undefined;
    useOpenDialogs.setState((open) => [...open, { name, close: () => close() }], true);
    return () => useOpenDialogs.setState((open) => open.filter((other) => other.name !== name), true);
  }, [name, isOpen]);
}

export const useTopmostDialog = (): string | undefined => useOpenDialogs((open) => open.at(-1)?.name);

export const subscribeOpenDialogs = (listener: () => void): (() => void) =>
  useOpenDialogs.subscribe(listener);

export const isDialogOpen = (): boolean => useOpenDialogs.getState().length > 0;

/** One that must be answered stays. */
export const closeTopmostDialog = (): void => useOpenDialogs.getState().at(-1)?.close();
