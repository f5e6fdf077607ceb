import { useEffect } from 'react';
import {
  claimTournamentStartReminderToast,
  parseTournamentStartReminderMinutes,
  titleForTournamentStartReminder,
} from '../../notifications/tournamentStartReminder';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { toast } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { asText } from '../../utils/readFields';

async function remind(payload: Partial<Record<string, unknown>>): Promise<void> {
  const { dedupeKey, tournamentName } = payload;
  const minutes = parseTournamentStartReminderMinutes(payload);
  const tournamentId = asText(payload.tournamentId);
  if (!minutes || !tournamentId) return;
  if (!(await claimTournamentStartReminderToast({ tournamentId, minutes, dedupeKey }))) return;
  const name = asText(tournamentName) || useTournamentStore.getState().activeTournament?.tournamentName;
  toast.info(titleForTournamentStartReminder(minutes) + (name ? ` (${name})` : ''));
}

/** Tells the player that a tournament begins soon, once for each lead time. */
export function TournamentStartReminderBridge(): null {
  useEffect(() => observeSocketEvents({ 'tournament:reminder': (payload) => void remind(payload) }), []);
  return null;
}
