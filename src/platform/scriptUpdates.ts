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

/** A build without an update address has nowhere to ask. */
export const canUpdateScripts = (): boolean => Updates.isEnabled;

/** Whether there are others to run: newer ones, or again those that the app was installed with. */
export async function hasOtherScripts(): Promise<boolean> {
  const { isAvailable, isRollBackToEmbedded } = await Updates.checkForUpdateAsync();
  return isAvailable || isRollBackToEmbedded;
}

export interface FetchedScripts {
  isNew: boolean;
  isRollBackToEmbedded: boolean;
  id?: string;
}

export async function fetchScripts(): Promise<FetchedScripts> {
  const { isNew, isRollBackToEmbedded, manifest } = await Updates.fetchUpdateAsync();
  return { isNew, isRollBackToEmbedded, id: text((manifest as { id?: unknown } | undefined)?.id) };
}

/** Starts the newest script that the device holds. */
export async function reloadApp(): Promise<void> {
  if (Updates.isEnabled) await Updates.reloadAsync();
  else await reloadAppAsync();
}
