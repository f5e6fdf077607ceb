import type { AxiosResponse } from 'axios';
import { useGameStore } from '../../store/game.store';
import type { ApiRequest } from './httpClient';

/** The header leaves out the fractions of a second. */
const WHOLE_SECOND_MS = 1000;
/** Nobody sees less, and whoever shows a time would be drawn anew. */
const LEAST_CORRECTION_MS = 250;

/**
 * Every reply tells the time of the server. It was written somewhere between the request and now, so what is held
 * stays as long as that allows, and then moves no further than it must: a slow line changes nothing.
 */
export function applyServerDateOffset({ config, headers }: AxiosResponse): void {
  const writtenAt = Date.parse(String(headers.date));
  const { _sentAt } = config as ApiRequest;
  if (Number.isNaN(writtenAt) || _sentAt === undefined) return;
  const least = writtenAt - Date.now();
  const most = writtenAt + WHOLE_SECOND_MS - _sentAt;
  const { serverOffsetMs, setServerOffsetMs } = useGameStore.getState();
  const corrected = Math.min(most, Math.max(least, serverOffsetMs));
  if (Math.abs(corrected - serverOffsetMs) >= LEAST_CORRECTION_MS) setServerOffsetMs(corrected);
}
