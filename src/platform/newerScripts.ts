import * as Updates from 'expo-updates';
import { asText } from '../utils/readFields';

/** A build without an update address has nowhere to ask. */
export const canUpdateScripts = (): boolean => Updates.isEnabled;

/** Whether there are others to run: newer ones, or again those that the app was installed with. */
export async function hasOtherScripts(): Promise<boolean> {
  const { isAvailable, isRollBackToEmbedded } = await Updates.checkForUpdateAsync();
  return isAvailable || isRollBackToEmbedded;
}

interface FetchedScripts {
  isNew: boolean;
  isRollBackToEmbedded: boolean;
  id?: string;
}

export async function fetchScripts(): Promise<FetchedScripts> {
  const { isNew, isRollBackToEmbedded, manifest } = await Updates.fetchUpdateAsync();
  return { isNew, isRollBackToEmbedded, id: asText((manifest as { id?: unknown } | undefined)?.id)?.trim() };
}
