import { useEffect } from 'react';
import { create } from 'zustand';

/** The names of the open dialogs. The last one lies on top. */
const useOpenDialogs = create<readonly string[]>(() => []);

export function useIsOpenDialog(name: string, isOpen: boolean): void {
  useEffect(() => {
    if (!isOpen) return undefined;
    useOpenDialogs.setState((open) => [...open, name], true);
    return () => useOpenDialogs.setState((open) => open.filter((other) => other !== name), true);
  }, [name, isOpen]);
}

export const useTopmostDialog = (): string | undefined => useOpenDialogs((open) => open.at(-1));
