import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useTurnToSpeak } from '../../frame/useTurnToSpeak';
import { api, apiPathSegment } from '../../services/api';
import { useIsMatchOn } from '../../store/useIsMatchOn';
import { createAnnouncementQueue } from './announcementQueue';
import { followAnnouncements } from './followAnnouncements';
import { hideAnnouncementForever } from './hiddenAnnouncements';

async function reportSeen(id: string, body?: { dismissForever: true }): Promise<void> {
  try {
    await api.post(`/game/announcements/${apiPathSegment(id)}/seen`, body);
  } catch {
    // What the player chose is kept on the device too.
  }
}

/** The announcement to show: one at a time, over the lobby, and never in the way of a match. */
export function useAnnouncements(isHeld: boolean) {
  const [queue] = useState(createAnnouncementQueue);
  const first = useStore(queue, ({ waiting }) => waiting.at(0));
  const isMatchOn = useIsMatchOn();
  const isInLobby = useIsFocused() && !isMatchOn;
  const isShown = useTurnToSpeak(isInLobby && !isHeld && first !== undefined);
  const announcement = isShown ? first : undefined;

  // After a match the lobby is a new one.
  useEffect(() => {
    if (isMatchOn) queue.getState().startAnew();
  }, [isMatchOn, queue]);

  useEffect(() => (isInLobby ? followAnnouncements(queue.getState().add) : undefined), [isInLobby, queue]);

  const shownId = announcement?.id;
  useEffect(() => {
    if (shownId && queue.getState().noteShown(shownId)) void reportSeen(shownId);
  }, [shownId, queue]);

  const close = (forever: boolean) => {
    queue.getState().closeFirst();
    if (!shownId || !forever) return;
    hideAnnouncementForever(shownId);
    void reportSeen(shownId, { dismissForever: true });
  };

  return { announcement, close };
}
