import { useEffect, useRef, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { keyForContent, type ContentKey } from '../../services/idempotencyKeys';
import { useServerData } from '../../services/useServerData';
import { postChatMessage } from '../chat/chatApi';
import { firstChoice, momentErrorMessage, readMomentsList, type Moment, type MomentChoice } from './moments';
import { removeMoment } from '../momentsApi';
import { shareMomentExternally } from './momentSharing';
import { useMomentsStore } from '../moments.store';
import { postToWall } from '../wall/wallApi';

/** A moment on its way to others. */
export interface MomentDraft {
  moment: Moment;
  choice: MomentChoice;
  caption: string;
}

export type MomentGoal = 'chat' | 'wall' | 'outside';

const SENT = { chat: 'Momento enviado no chat.', wall: 'Momento publicado no mural.' };

/** The list follows every change that this app makes to it. */
function useMoments() {
  const moments = useServerData('/social/moments', readMomentsList, { remembers: true });
  const { reload } = moments;
  useEffect(() => {
    void useMomentsStore.getState().ensureStatus();
    return useMomentsStore.subscribe(({ revision }, before) => {
      if (revision !== before.revision) void reload();
    });
  }, [reload]);
  return moments;
}

export type MomentsSheetState = ReturnType<typeof useMomentsSheet>;

/** One opening of the sheet: the list, and the moment that the player has opened. */
export function useMomentsSheet() {
  const moments = useMoments();
  const status = useMomentsStore((state) => state.status);
  const [draft, setDraft] = useState<MomentDraft | null>(null);
  const [notice, setNotice] = useState('');
  const [trouble, setTrouble] = useState('');
  /** Asked once more before it is deleted. */
  const [armedId, setArmedId] = useState('');
  const [goal, setGoal] = useState<MomentGoal | null>(null);
  const sendKey = useRef<ContentKey | null>(null);
  const { isBusy, run } = useSingleRequest();

  const ask = (request: () => Promise<void>, failureText: string) =>
    void run(
      () => {
        setTrouble('');
        return request();
      },
      (failure) => setTrouble(momentErrorMessage(failure, failureText)),
    );

  const show = (next: MomentDraft | null, news = '') => {
    sendKey.current = null;
    setDraft(next);
    setNotice(news);
    setTrouble('');
  };

  async function send({ caption, choice }: MomentDraft, place: 'chat' | 'wall'): Promise<void> {
    const content = { text: caption, moment: choice };
    sendKey.current = keyForContent(sendKey.current, JSON.stringify([place, content]));
    const post = place === 'chat' ? postChatMessage : postToWall;
    await post({ ...content, requestId: sendKey.current.key });
    show(null, SENT[place]);
  }

  return {
    moments,
    status,
    draft,
    notice,
    trouble,
    armedId,
    isBusy,
    /** Where the moment is on its way to. */
    goal: isBusy ? goal : null,
    open: (moment: Moment) =>
      show({ moment, choice: firstChoice(moment, moments.data?.defaults ?? status?.defaults), caption: '' }),
    back: () => show(null),
    change: (change: Partial<MomentDraft>) => setDraft((known) => known && { ...known, ...change }),
    remove: ({ id }: Moment) =>
      id === armedId ? ask(() => removeMoment(id), 'Não foi possível apagar o momento.') : setArmedId(id),
    share: (given: MomentDraft, to: MomentGoal) => {
      setGoal(to);
      if (to === 'outside')
        ask(() => shareMomentExternally(given.moment, given.choice), 'Não foi possível compartilhar agora.');
      else ask(() => send(given, to), 'Não foi possível enviar. O momento continua salvo.');
    },
  };
}
