/** Unknown until the enrolled players have been read. */
type EnrollmentView = 'unknown' | 'enrolled' | 'spectator';

const BEGUN = ['IN_PROGRESS', 'FINISHED', 'CANCELLED'];
const IN_PROGRESS = ['PLAYING', 'WAITING'];

const DRAW_MS = 30_000;
const FIRST_TABLES_MS = 90_000;
/** Of the page that stays free above the chat. */
const ABOVE_DOCK = 8;

export function enrollmentView(
  playerId: string | undefined,
  players: readonly { userId: string }[] | null | undefined,
): EnrollmentView {
  if (!players) return 'unknown';
  return playerId && players.some(({ userId }) => userId === playerId) ? 'enrolled' : 'spectator';
}

export function enrollmentBanner(view: EnrollmentView): string | null {
  if (view === 'unknown') return null;
  return view === 'enrolled' ? 'Você está inscrito' : 'Você não está inscrito';
}

/** Those that still wait for their players count too. */
export const countTablesInProgress = (tables: readonly { status: string }[] = []): number =>
  tables.filter(({ status }) => IN_PROGRESS.includes(status)).length;

export function waitingRoomStatusLine(sinceStartMs: number, tablesInProgress: number): string {
  if (tablesInProgress > 0) return 'Partidas em andamento';
  if (sinceStartMs > FIRST_TABLES_MS) return 'Aguardando próxima rodada…';
  return sinceStartMs > DRAW_MS ? 'Iniciando torneio…' : 'Montando chave…';
}

export const waitingRoomIsPreStart = (status: string | undefined, leftMs: number): boolean =>
  !BEGUN.includes(status ?? '') && leftMs > 0;

interface DockSizes {
  windowHeight: number;
  reservedBottom: number;
  restingHeight: number;
}

export const waitingChatDockHeight = ({ windowHeight, reservedBottom, restingHeight }: DockSizes): number =>
  Math.min(restingHeight, Math.max(0, windowHeight - Math.max(0, reservedBottom) - ABOVE_DOCK));

export const showAdvancedWaitingNextRound = (tablesInProgress: number): boolean => tablesInProgress <= 0;
