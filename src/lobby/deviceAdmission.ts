import { readPosition, requestLocationPermission, type Position } from '../platform/location';
import { requestDeadline } from '../services/requestDeadline';
import type { GameMode } from '../utils/gameModes';
import { isGpsRequiredForPlay } from './playLocation';

/** What the server wants to know of the device before paid play. */
export interface DeviceAdmission {
  gps?: Position;
}

/** Indoors a fix can take minutes, and a place at a table does not wait for it. */
const POSITION_DEADLINE_MS = 8000;

/** Never fails: without a position the server decides whether the player may go on. */
export async function collectDeviceAdmissionForPlay(
  mode: GameMode,
  betAmount: number,
): Promise<DeviceAdmission> {
  if (!isGpsRequiredForPlay(mode, betAmount)) return {};
  try {
    if (!(await requestLocationPermission())) return {};
    return { gps: await requestDeadline(readPosition, POSITION_DEADLINE_MS) };
  } catch {
    return {};
  }
}

export const buildMatchAcceptPayload = (gameId: string, admission: DeviceAdmission) => ({
  gameId,
  ...admission,
});
