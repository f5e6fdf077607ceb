import { readPosition, requestLocationPermission, type Position } from '../platform/location';
import type { GameMode } from '../utils/gameModes';
import { isGpsRequiredForPlay } from './playLocation';

/** What the server wants to know of the device before paid play. */
export interface DeviceAdmission {
  gps?: Position;
}

/** Never fails: without a position the server decides whether the player may go on. */
export async function collectDeviceAdmissionForPlay(
  mode: GameMode,
  betAmount: number,
): Promise<DeviceAdmission> {
  if (!isGpsRequiredForPlay(mode, betAmount)) return {};
  try {
    return (await requestLocationPermission()) ? { gps: await readPosition() } : {};
  } catch {
    return {};
  }
}

export const buildMatchAcceptPayload = (gameId: string, admission: DeviceAdmission) => ({
  gameId,
  ...admission,
});
