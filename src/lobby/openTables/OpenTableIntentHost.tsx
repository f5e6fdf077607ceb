import { useEffect, useState } from 'react';
import { roomForStake } from '../model/stakes';
import { subscribeOpenTableIntent, type OpenTableIntent } from '../openTableIntents';
import { handleSelectRoom } from '../play/handleSelectRoom';
import { syncSearch } from '../queue/syncSearch';
import { useSectionRooms } from '../rooms/useSectionRooms';
import { OpenTableJoinModal } from './OpenTableJoinModal';

/** Takes the player to the table of a tapped notification. Of two open lobbies only the one on screen does. */
export function OpenTableIntentHost({ isFocused }: { isFocused: boolean }) {
  const rooms = useSectionRooms('1v1');
  const [intent, setIntent] = useState<OpenTableIntent | null>(null);
  useEffect(() => {
    if (!isFocused) return undefined;
    const stopListening = subscribeOpenTableIntent(setIntent);
    return () => {
      stopListening();
      setIntent(null);
    };
  }, [isFocused]);

  const playNow = (stake: number) => {
    const room = roomForStake(rooms, stake);
    if (room) void handleSelectRoom(room, '1v1');
  };
  return (
    <OpenTableJoinModal
      intent={intent}
      onClose={() => setIntent(null)}
      onPlayNow={playNow}
      // The server may have found the table's other player by now: it says whether there is still a search.
      onJoinedQueue={() => void syncSearch()}
    />
  );
}
