import {
  askPushPermission,
  createNotificationChannel,
  readPushPermission,
  readPushProjectId,
  readPushToken,
} from '../../platform/pushToken';
import { PushActivationError } from '../activationOutcome';
import { logNativePush, redactPushToken } from './pushLog';

/** As the system's settings list them. */
const CHANNELS = [
  { id: 'default', name: 'Geral', isUrgent: false },
  { id: 'match-proposals', name: 'Partidas encontradas', isUrgent: true },
  { id: 'tournament-match-ready', name: 'Torneio — sua partida', isUrgent: true },
  { id: 'open-tables', name: 'Mesas abertas', isUrgent: true },
];

let hasChannels = false;

async function ensureAndroidNotificationChannels(): Promise<void> {
  if (hasChannels) return;
  for (const channel of CHANNELS) await createNotificationChannel(channel);
  hasChannels = true;
}

async function askPermission(): Promise<void> {
  let status = await readPushPermission();
  logNativePush('permission before request', { status });
  if (status !== 'granted') status = await askPushPermission();
  logNativePush('permission after request', { status });
  if (status !== 'granted')
    throw new PushActivationError('Permissão de notificação não concedida.', 'permission_denied');
}

const noToken = (cause?: unknown) =>
  new PushActivationError(
    'Não foi possível obter o token de notificação.',
    'error',
    'EXPO_TOKEN_FAILED',
    cause,
  );

/** The address of this phone at the push service. The system may ask the player first. */
export async function requestPushToken(): Promise<string> {
  const projectId = readPushProjectId();
  const suffix = projectId?.slice(-6) ?? null;
  logNativePush('projectId', { present: projectId !== null, suffix });
  if (!projectId)
    throw new PushActivationError('Configuração de push incompleta.', 'error', 'PROJECT_ID_MISSING');
  await ensureAndroidNotificationChannels();
  await askPermission();

  logNativePush('token request start', { suffix });
  const token = await readPushToken(projectId).catch((failure: unknown) => {
    logNativePush('token request failed', { message: String((failure as Error)?.message).slice(0, 300) });
    throw noToken(failure);
  });
  if (!token) {
    logNativePush('token request gave an empty token');
    throw noToken();
  }
  logNativePush('token request success', { token: redactPushToken(token) });
  return token;
}
