import type { UpdateInfo } from './scriptUpdates';

export const readUpdateInfo = (): UpdateInfo => ({});

export async function reloadApp(): Promise<void> {
  window.location.reload();
}
