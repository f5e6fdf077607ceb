import { areAppNotificationsActive } from '../../notifications/appNotifications';
import { redirectToLoginForExpiredSession } from '../../services/redirectToLoginForExpiredSession';
import {
  isUnstableConnectionError,
  sessionReloginMessage,
  UNSTABLE_CONNECTION_MESSAGE,
} from '../../services/sessionErrors';
import { connectSocket, getSocket } from '../../services/socket';
import type { QueueParams } from '../../store/game.store';
import { toast } from '../../store/toast.store';
import { collectDeviceAdmissionForPlay } from '../deviceAdmission';
import { emitQueueJoin, type QueueJoinRequest } from '../queueProtocol';
import {
  beginSearch,
  cancelQueueSearch,
  changeSearch,
  currentSearch,
  endSearch,
  followSearch,
  restoreSearch,
} from '../searchControl';
import { fetchServerQueueEntry, forgetOwedLeave, waitForQueueServerQuiet } from './serverQueue';

const QUEUE_ADMISSION_WATCHDOG_MS = 60_000;
export const JOIN_FAILED_MESSAGE = 'Não foi possível entrar na fila. Tente novamente.';

/** The table that a search is for. */
interface WantedTable extends QueueParams {
  /** Of the waiting player whom this one wants to meet. */
  cardSearchId?: string;
}

interface Asking {
  wanted: WantedTable;
  goesOn: () => boolean;
  /** Null until it is known what the server has to be told. */
  request: QueueJoinRequest | null;
  timer: ReturnType<typeof setTimeout>;
}

let asking: Asking | null = null;

export function sendJoinRequest(): void {
  if (asking?.request && asking.goesOn()) emitQueueJoin(getSocket(), asking.request);
}

async function giveUp(current: Asking): Promise<void> {
  const isAnswered = () => currentSearch()?.isAdmitted || currentSearch()?.error;
  const isOver = () => asking !== current || !current.goesOn() || isAnswered();
  if (isOver()) return;
  const entry = await fetchServerQueueEntry().catch(() => null);
  if (isOver()) return;
  if (entry) restoreSearch(entry);
  else if (current.wanted.betAmount > 0) {
    cancelQueueSearch();
    toast.error(JOIN_FAILED_MESSAGE);
  } else changeSearch({ error: JOIN_FAILED_MESSAGE });
}

/** Rejects when there is no way to the server. A connection that is lost later brings the request with the next one. */
async function askForPlace(wanted: WantedTable): Promise<void> {
  clearTimeout(asking?.timer);
  const goesOn = followSearch();
  const timer = setTimeout(() => void giveUp(current), QUEUE_ADMISSION_WATCHDOG_MS);
  const current: Asking = { wanted, goesOn, request: null, timer };
  asking = current;

  await connectSocket();
  if (!goesOn()) return;
  const admission = await collectDeviceAdmissionForPlay(wanted.mode, wanted.betAmount);
  if (!goesOn()) return;
  await waitForQueueServerQuiet();
  if (!goesOn()) return;
  const background = await areAppNotificationsActive().catch(() => false);
  if (!goesOn()) return;
  forgetOwedLeave();
  changeSearch({ isInBackground: background });
  current.request = { ...wanted, background, ...admission };
  sendJoinRequest();
}

function reportFailure(error: unknown): void {
  if (isUnstableConnectionError(error)) toast.error(UNSTABLE_CONNECTION_MESSAGE);
  else if (sessionReloginMessage(error)) void redirectToLoginForExpiredSession();
  else toast.error('Não foi possível conectar ao servidor. Verifique sua internet e tente novamente.');
}

/** Starts a search, unless one goes on already. */
export async function handleJoinRoom(wanted: WantedTable): Promise<void> {
  if (currentSearch()) return;
  const { cardSearchId: _met, ...params } = wanted;
  beginSearch({ params, startedAt: Date.now(), isAdmitted: false });
  const goesOn = followSearch();
  try {
    await askForPlace(wanted);
  } catch (error) {
    if (!goesOn()) return;
    endSearch();
    reportFailure(error);
  }
}

/** For a search that goes on although the server has not taken it. */
export async function retryJoin(): Promise<void> {
  const search = currentSearch();
  if (!search?.error) return;
  changeSearch({ error: null });
  const goesOn = followSearch();
  try {
    // A search that was restored has asked for nothing itself; what stands there is of an older one.
    await askForPlace(asking?.goesOn() ? asking.wanted : search.params);
  } catch {
    if (!goesOn()) return;
    changeSearch({ error: search.error });
    toast.error('Não foi possível tentar de novo agora. Cancele e procure outra vez.');
  }
}
