import { useGameStore, type QueueParams } from '../store/game.store';
import { setLobby } from './lobby.store';
import { sectionForMode } from './model/sections';
import { useSearchStore, type Search } from './queue/search.store';
import { leaveQueueOnServer, type ServerQueueEntry } from './queue/serverQueue';

/** Rises with every search that begins or ends: what was asked for an earlier one counts no more. */
let generation = 0;

export const currentSearch = (): Search | null => useSearchStore.getState().search;

/** Tells later whether the search of this moment still goes on. */
export function followSearch(): () => boolean {
  const begun = generation;
  return () => generation === begun;
}

export function beginSearch(
  search: Omit<Search, 'isInBackground' | 'openTable' | 'botPhase' | 'error'>,
): void {
  generation += 1;
  useSearchStore.setState({
    search: { ...search, isInBackground: false, openTable: null, botPhase: 'waiting_human', error: null },
  });
  useGameStore.setState({ lastQueue: search.params, queueStatus: 'queuing' });
}

export function changeSearch(changes: Partial<Search>): void {
  const search = currentSearch();
  if (search) useSearchStore.setState({ search: { ...search, ...changes } });
}

/** Takes the search off the screen. The server is not told. */
export function endSearch(): void {
  generation += 1;
  if (!currentSearch()) return;
  useSearchStore.setState({ search: null });
  // A proposal may have said "found" already.
  const { queueStatus, setQueueStatus } = useGameStore.getState();
  if (queueStatus === 'queuing') setQueueStatus('idle');
}

export function cancelQueueSearch(): void {
  endSearch();
  void leaveQueueOnServer();
}

export const isForSameTable = (one: QueueParams | undefined, other: QueueParams): boolean =>
  one?.mode === other.mode && one.betAmount === other.betAmount;

/** Shows the search that the server knows of, be it this one or one of before. */
export function restoreSearch({ joinedAt, openTable, isInBackground, ...entry }: ServerQueueEntry): void {
  const search = currentSearch();
  if (!isForSameTable(search?.params, entry)) {
    beginSearch({ params: entry, startedAt: joinedAt ?? Date.now(), isAdmitted: true });
    setLobby({ section: sectionForMode(entry.mode), choseSection: true });
  }
  changeSearch({
    isAdmitted: true,
    isInBackground,
    error: null,
    openTable,
    startedAt: joinedAt ?? search?.startedAt ?? Date.now(),
  });
}
