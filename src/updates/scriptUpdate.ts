import { fetchScripts, hasOtherScripts } from '../platform/newerScripts';
import { reloadApp } from '../platform/scriptUpdates';
import { getItem, removeItem, setItem } from '../platform/storage';
import { persistReloadRequested } from '../services/diagnostics/tableTelemetry';

const ATTEMPTED_KEY = '@pedravox/ota-reload-attempted-id';

/**
 * Loads other scripts when there are some, and names them; null when there is nothing to offer. Those that could not be
 * started once are never offered again.
 */
export async function fetchScriptUpdate(): Promise<string | null> {
  if (!(await hasOtherScripts())) return null;
  const { isNew, isRollBackToEmbedded, id } = await fetchScripts();
  if (!isNew && !isRollBackToEmbedded) return null;
  const updateId = id || (isRollBackToEmbedded && 'rollback-to-embedded');
  if (!updateId) throw new Error('The update has no name.');
  return (await getItem(ATTEMPTED_KEY)) === updateId ? null : updateId;
}

/**
 * Starts the app anew with the scripts that have been loaded. False when the player has begun something meanwhile: then
 * they can be offered again.
 */
export async function startScriptUpdate(updateId: string, isBlocked: () => boolean): Promise<boolean> {
  const attempted = await getItem(ATTEMPTED_KEY);
  if (attempted === updateId) return true;
  if (isBlocked()) return false;
  await setItem(ATTEMPTED_KEY, updateId);
  if (!isBlocked()) await persistReloadRequested('ota');
  if (!isBlocked()) {
    await reloadApp();
    return true;
  }
  const restored = attempted === null ? removeItem(ATTEMPTED_KEY) : setItem(ATTEMPTED_KEY, attempted);
  await restored.catch(() => undefined);
  return false;
}
