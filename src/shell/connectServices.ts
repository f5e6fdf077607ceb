import { detachPush, resumePush } from '../notifications/devicePush';
import { shouldSuppressTournamentStartReminderPush } from '../notifications/tournamentStartReminder';
import { configureNativeNotificationHandler } from '../platform/pushNotifications';
import { clearActiveGameAuthSession } from '../services/activeGameNavigation';
import { markAppForeground } from '../services/connectionToast';
import { registerDemoSocket } from '../services/realtime/demoSocket';
import { clearTerminalSocketBlock } from '../services/realtime/socketTerminal';
import { disconnectSocket } from '../services/socket';
import { registerSessionHooks } from '../store/sessionHooks';
import { registerSessionActions } from './sessionActions';

/** Hands to the lower rooms what they need of the higher ones. */
export function connectServices(): void {
  registerSessionHooks({
    clearTerminalSocketBlock,
    disconnectSocket,
    clearActiveGame: clearActiveGameAuthSession,
    resumePush: (userId) => void resumePush(userId).catch(() => undefined),
    detachPush,
  });
  registerSessionActions();
  configureNativeNotificationHandler(shouldSuppressTournamentStartReminderPush);
  registerDemoSocket(async () => (await import('../table/demo/fakeSocket')).fakeSocket());
  // The first requests leave before the host that follows the app's state is there.
  markAppForeground();
}
