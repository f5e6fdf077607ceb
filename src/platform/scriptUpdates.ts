import { reloadAppAsync } from 'expo';
import * as Updates from 'expo-updates';

export interface UpdateInfo {
  updateId?: string;
  runtimeVersion?: string;
}

const text = (value: unknown) => (typeof value === 'string' && value.trim() ? value.trim() : undefined);

export function readUpdateInfo(): UpdateInfo {
  try {
    return { updateId: text(Updates.updateId), runtimeVersion: text(Updates.runtimeVersion) };
  } catch {
    return {};
  }
}

/** Starts the newest script that the device holds. */
export async function reloadApp(): Promise<void> {
  if (Updates.isEnabled) await Updates.reloadAsync();
  else await reloadAppAsync();
}
