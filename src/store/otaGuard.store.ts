import { create } from 'zustand';

/** What a player may be in the middle of that an app update must not interrupt. */
export const OTA_GUARD = {
  modeSelectQueue: 'mode-select-queue',
  modeSelectMoney: 'mode-select-money',
  pendingChallenge: 'pending-challenge',
  walletMoney: 'wallet-money',
  tournamentMoney: 'tournament-money',
} as const;

export type OtaGuardKey = (typeof OTA_GUARD)[keyof typeof OTA_GUARD];

interface OtaGuardState {
  blocks: Partial<Record<OtaGuardKey, true>>;
  setBlock: (key: OtaGuardKey, on: boolean) => void;
  reset: () => void;
}

export const useOtaGuardStore = create<OtaGuardState>((set, get) => ({
  blocks: {},
  setBlock: (key, on) => {
    const { [key]: current, ...others } = get().blocks;
    if (Boolean(current) !== on) set({ blocks: on ? { ...others, [key]: true } : others });
  },
  reset: () => set({ blocks: {} }),
}));
