import { lazy, Suspense, type ComponentType, type ReactNode } from 'react';
import { loadOnce } from '../../utils/loadOnce';
import { shownRoomsState, useLobbyStore } from '../lobby.store';

/**
 * Comes after the tables, which nobody should wait for. Without its script the lobby only lacks the part. `place` keeps
 * its room from the start, so that nothing moves under a finger.
 */
export function afterTables<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  place: ReactNode = null,
) {
  const loadPart = loadOnce(load);
  const Part = lazy(async (): Promise<{ default: ComponentType<Props> }> => ({
    default: await loadPart().catch(() => () => null),
  }));
  return function LaterPart(props: Props) {
    const areRoomsThere = useLobbyStore((state) => shownRoomsState(state) === 'ok');
    return areRoomsThere ? (
      <Suspense fallback={place}>
        <Part {...props} />
      </Suspense>
    ) : (
      place
    );
  };
}
