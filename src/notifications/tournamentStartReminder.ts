import { getItem, setItem } from '../platform/storage';
import { isStorageKey, type StorageKey } from '../platform/storageKeys';
import { asRecord, asText } from '../utils/readFields';

const LEAD_TIMES = [15, 5, 2] as const;
type ReminderMinutes = (typeof LEAD_TIMES)[number];

/** That a tournament begins soon, from the socket or a push. */
type TournamentStartReminder = Readonly<Record<string, unknown>>;

/** The server chooses the name of its mark, which must not be that of a record of the app. */
const serverMarkOf = (dedupeKey: unknown): StorageKey | undefined => {
  const mark = asText(dedupeKey);
  return mark && !isStorageKey(mark) ? (mark as StorageKey) : undefined;
};

const tournamentStartReminderStorageKey = (tournamentId: string, minutes: ReminderMinutes) =>
  `@pedravox_tourn_start_rem:${tournamentId}:${minutes}` as const;

/** Storage that fails lets a reminder come twice rather than never. */
const isMarked = (mark: StorageKey): Promise<boolean> =>
  getItem(mark).then(
    (value) => value === '1',
    () => false,
  );
const setMark = (mark: StorageKey): Promise<void> => setItem(mark, '1').catch(() => undefined);

export function parseTournamentStartReminderMinutes(
  payload: TournamentStartReminder,
): ReminderMinutes | undefined {
  const { minutes, type } = asRecord(payload);
  return (
    LEAD_TIMES.find((leadTime) => leadTime === Number(minutes)) ??
    LEAD_TIMES.find((leadTime) => type === `TOURNAMENT_REMINDER_${leadTime}`)
  );
}

export const titleForTournamentStartReminder = (minutes: ReminderMinutes): string =>
  `Seu torneio começa em ${minutes} minutos.`;

/** Whether to show the reminder now: true once on this device, whoever is signed in. */
export async function claimTournamentStartReminderToast(reminder: {
  tournamentId: string;
  minutes: ReminderMinutes;
  dedupeKey?: unknown;
}): Promise<boolean> {
  const serverMark = serverMarkOf(reminder.dedupeKey);
  if (serverMark) {
    if (await isMarked(serverMark)) return false;
    await setMark(serverMark);
  }
  const ownMark = tournamentStartReminderStorageKey(reminder.tournamentId, reminder.minutes);
  if (await isMarked(ownMark)) return false;
  await setMark(ownMark);
  return true;
}

/** Whether a push that arrives while the app is open only repeats a reminder that was shown. */
export async function shouldSuppressTournamentStartReminderPush(
  payload: TournamentStartReminder,
): Promise<boolean> {
  const { dedupeKey, tournamentId, type } = asRecord(payload);
  const minutes = parseTournamentStartReminderMinutes(payload);
  if (!minutes && type !== 'tournament_reminder' && type !== 'tournament_starting') return false;
  const serverMark = serverMarkOf(dedupeKey);
  if (serverMark && (await isMarked(serverMark))) return true;
  const id = asText(tournamentId);
  return (
    id !== undefined && minutes !== undefined && isMarked(tournamentStartReminderStorageKey(id, minutes))
  );
}
