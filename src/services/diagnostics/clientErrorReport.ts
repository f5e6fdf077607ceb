import { Dimensions } from 'react-native';
import { appBuildNumber, deviceModel, osVersion } from '../../platform/appInfo';
import { currentAppState } from '../../platform/appState';
import { readUpdateInfo } from '../../platform/scriptUpdates';
import { getActiveMatchGameId } from '../../store/gameIdSignals';
import { createIdempotencyKey } from '../idempotencyKeys';
import { readClientVersion } from './clientVersion';
import { componentNames, stackFrames } from './errorFrames';
import { isUuid } from './isUuid';

export type ClientErrorSource = 'app-boundary' | 'navigation-boundary' | 'global-js' | 'sfx-status';

/** What the server learns of an error; never its message, which may quote what the player typed. */
export interface ClientErrorReport {
  reportId: string;
  source: ClientErrorSource;
  fatal: boolean;
  occurredAt: number;
  errorName: string;
  stack: string;
  components: string[];
  updateId?: string;
  runtimeVersion?: string;
  jsCommit?: string;
  versionCode?: string | null;
  androidApi: number;
  model?: string;
  appState: string | null;
  width: number;
  height: number;
  socketId?: string;
  gameId?: string;
}

interface ClientErrorContext {
  fatal: boolean;
  occurredAt: number;
  componentStack?: string | null;
  socketId?: string;
}

const ERROR_NAMES: readonly unknown[] = [
  'Error',
  'TypeError',
  'RangeError',
  'ReferenceError',
  'SyntaxError',
  'URIError',
  'EvalError',
  'AggregateError',
];
const MAX_MODEL_LENGTH = 96;

export function buildClientErrorReport(
  source: ClientErrorSource,
  error: unknown,
  { fatal, occurredAt, componentStack, socketId }: ClientErrorContext,
): ClientErrorReport {
  const thrown = (error ?? {}) as { name?: unknown; stack?: unknown; componentStack?: unknown };
  const { width, height } = Dimensions.get('window');
  const { updateId, runtimeVersion } = readUpdateInfo();
  const gameId = getActiveMatchGameId();
  return {
    reportId: createIdempotencyKey(),
    source,
    fatal,
    occurredAt,
    errorName: ERROR_NAMES.includes(thrown.name) ? (thrown.name as string) : 'Error',
    stack: stackFrames(thrown.stack).join('\n'),
    components: componentNames(componentStack ?? thrown.componentStack),
    updateId,
    runtimeVersion,
    jsCommit: readClientVersion().jsCommit,
    versionCode: appBuildNumber(),
    androidApi: osVersion(),
    model: deviceModel()
      ?.slice(0, MAX_MODEL_LENGTH)
      .replace(/[^\p{L}\p{N} ()+\-._]/gu, ''),
    appState: currentAppState(),
    width: Math.round(width),
    height: Math.round(height),
    socketId,
    gameId: isUuid(gameId) ? gameId : undefined,
  };
}
