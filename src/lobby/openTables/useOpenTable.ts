import { useEffect, useState } from 'react';
import { openNicknameChangeScreen } from '../../navigation/openNicknameChangeScreen';
import { toast } from '../../store/toast.store';
import type { OpenTableIntent } from '../openTableIntents';
import { joinOpenTableViaSocket, readOpenTable } from './openTableRequests';

export interface OpenTableActions {
  onClose: () => void;
  /** The table has closed: the player searches another at the same stake. */
  onPlayNow: (stake: number) => void;
  /** The server has put the player into its queue. */
  onJoinedQueue: (stake: number) => void;
}

interface OpenTableState {
  stage: 'reading' | 'open' | 'closed';
  stake: number;
  /** Device time, epoch ms. */
  closesAt: number;
}

/** The table that a notification called to, for as long as its dialog is open. */
export function useOpenTable(intent: OpenTableIntent, { onClose, onJoinedQueue }: OpenTableActions) {
  const [table, setTable] = useState<OpenTableState>({
    stage: 'reading',
    stake: intent.betAmount,
    closesAt: 0,
  });
  const [isJoining, setIsJoining] = useState(false);
  const markClosed = () => setTable((known) => ({ ...known, stage: 'closed' }));

  useEffect(() => {
    let isCurrent = true;
    void readOpenTable(intent).then((found) => {
      if (!isCurrent) return;
      if (found) setTable({ stage: 'open', stake: found.betAmount, closesAt: found.closesAt });
      else markClosed();
    });
    return () => {
      isCurrent = false;
    };
  }, [intent]);

  useEffect(() => {
    if (table.stage !== 'open') return undefined;
    const timer = setTimeout(markClosed, table.closesAt - Date.now());
    return () => clearTimeout(timer);
  }, [table]);

  const join = async () => {
    setIsJoining(true);
    const answer = await joinOpenTableViaSocket(intent.openTableId);
    setIsJoining(false);
    if (answer.ok) {
      onJoinedQueue(answer.betAmount ?? table.stake);
      onClose();
    } else if (answer.code === 'NICKNAME_CHANGE_REQUIRED') {
      onClose();
      openNicknameChangeScreen();
    } else if (answer.code === 'OPEN_TABLE_EXPIRED') markClosed();
    else toast.warning(answer.error);
  };

  return { ...table, isJoining, join };
}
