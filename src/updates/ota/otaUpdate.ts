import { fetchScripts, hasOtherScripts } from '../../platform/newerScripts';
import { reloadApp } from '../../platform/scriptUpdates';
import { getItem, removeItem, setItem } from '../../platform/storage';
import { persistReloadRequested } from '../../services/diagnostics/tableTelemetry';

const OTA_ATTEMPTED_UPDATE_KEY = '@pedravox/ota-reload-attempted-id';

/**
 * Loads other scripts when there are some, and names them; null when there is nothing to offer. Those that could not be
 * started once are never offered again.
 */
export async function downloadOtaUpdate(): Promise<string | null> {
  if (!(await hasOtherScripts())) return null;
  const { isNew, isRollBackToEmbedded, id } = await fetchScripts();
  if (!isNew && !isRollBackToEmbedded) return null;
  const updateId = id || (isRollBackToEmbedded && 'rollback-to-embedded');
  if (!updateId) throw new Error('The update has no name.');
  return (await getItem(OTA_ATTEMPTED_UPDATE_KEY)) === updateId ? null : updateId;
}

/**
 * Starts the app anew with the scripts that have been loaded. False when the player has begun something meanwhile: then
 * they can be offered again.
 */
export async function commitOtaReload(updateId: string, isBlocked: () => boolean): Promise<boolean> {
  const attempted = await getItem(OTA_ATTEMPTED_UPDATE_KEY);
  if (attempted === updateId) return true;
  if (isBlocked()) return false;
  await setItem(OTA_ATTEMPTED_UPDATE_KEY, updateId);
  if (!isBlocked()) await persistReloadRequested('ota');
  if (!isBlocked()) {
    await reloadApp();
    return true;
  }
  const restored =
    attempted === null ? removeItem(OTA_ATTEMPTED_UPDATE_KEY) : setItem(OTA_ATTEMPTED_UPDATE_KEY, attempted);
  await restored.catch(() => undefined);
  return false;
}
