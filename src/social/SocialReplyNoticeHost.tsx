import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { useSocialUnreadStore } from '../frame/socialUnread.store';
import { useFocusedRoute } from '../frame/useFocusedRoute';
import { useTurnToSpeak } from '../frame/useTurnToSpeak';
import { observeSocketEvents } from '../services/observeSocketEvents';
import { useIsMatchOn } from '../store/useIsMatchOn';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogCard } from '../theme/dialogs/DialogCard';
import { useTapGuard } from '../theme/dialogs/useTapGuard';
import { readReplyNotices, type ReplyNotice } from './notices/replyNotices';
import { createReplyNotices } from './notices/replyNotices.store';

function NoticeCard({
  notice: { id, title, excerpt },
  onClose,
}: {
  notice: ReplyNotice;
  onClose: () => void;
}) {
  return (
    <DialogCard
      title={title}
      text={excerpt && `“${excerpt}”`}
      main={{ title: 'Ok', isShort: true, onPress: onClose }}
      // The next notice comes up in the same place.
      style={useTapGuard(id)}
    />
  );
}

/** Tells the player who has answered them, one answer at a time, and never during a match. */
export function SocialReplyNoticeHost() {
  const [notices] = useState(createReplyNotices);
  const notice = useStore(notices, ({ waiting }) => waiting.at(0));
  const place = useFocusedRoute()?.name;
  const isPlaying = useIsMatchOn() || place === 'Game';
  // Whoever has the chat open reads the answer there.
  const isRead = useSocialUnreadStore(({ viewingChat }) => viewingChat) && notice?.isInChat === true;
  const isShown = useTurnToSpeak(!isPlaying && notice !== undefined && !isRead);
  const { add, load, revise, closeFirst } = notices.getState();

  useEffect(() => {
    if (isRead) void closeFirst();
  }, [isRead, notice, closeFirst]);

  useEffect(() => {
    if (!isPlaying) void load();
  }, [isPlaying, place, load]);

  const onConnect = useEffectEvent(() => {
    if (!isPlaying) void load();
  });
  useEffect(() => {
    const reviseShown = () => {
      if (notices.getState().waiting.length > 0) void revise();
    };
    return observeSocketEvents({
      connect: () => onConnect(),
      'social:reply:notice': (news) => add(readReplyNotices({ notices: [news] })),
      // Closed on another device, taken down, or of somebody who is not seen any more.
      'social:reply:changed': reviseShown,
      'social:chat:changed': reviseShown,
      'social:visibility:changed': reviseShown,
    });
  }, [notices, add, revise]);

  const close = () => void closeFirst();
  return (
    <BlurModal visible={isShown} onRequestClose={close}>
      {notice && <NoticeCard notice={notice} onClose={close} />}
    </BlurModal>
  );
}
