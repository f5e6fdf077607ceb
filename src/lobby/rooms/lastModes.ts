import { getItem, setItem } from '../../platform/storage';
import { setLobby } from '../lobby.store';

const KEY = 'lobby_modes';

/** For the next start, whose first tabs they are. */
export const rememberModes = (modes: readonly string[]): void =>
  void setItem(KEY, modes.join()).catch(() => undefined);

export async function recallModes(): Promise<void> {
  const stored = await getItem(KEY).catch(() => null);
  if (stored) setLobby({ lastModes: stored.split(',') });
}
