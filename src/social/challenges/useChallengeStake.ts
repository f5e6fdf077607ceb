import { useState } from 'react';
import { paidLobbyBlock } from '../../protection/paidPlayProtection';
import { useProtectionStore } from '../../protection/protection.store';

/** What a challenge can be for, in reais: nothing that the player's protection closes, also while it is chosen. */
export function useChallengeStake(bets: readonly number[] = []) {
  const protection = useProtectionStore((state) => state.protection);
  const [chosen, setStake] = useState(0);
  const offered = bets.filter((bet) => paidLobbyBlock(protection, bet) === null);
  return { bets: offered, stake: offered.includes(chosen) ? chosen : 0, setStake };
}
