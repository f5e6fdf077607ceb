import { useCallback, useEffect, useState } from 'react';
import { api } from '../../services/api';
import {
  classifyNicknameFailure,
  classifyNicknameReply,
  isNicknameFormatValid,
  normalizeNickname,
  type NicknameCheck,
  type NicknameCheckStatus,
} from './nickname';

const CHECK_DELAY_MS = 400;

interface OwnNickname {
  nickname: string | undefined;
  /** What the player's present nickname counts as: nothing to check, or free. */
  status: 'idle' | 'ok';
}

async function askForNickname(name: string): Promise<NicknameCheck> {
  try {
    const path = `/auth/nickname/available?q=${encodeURIComponent(name)}`;
    return classifyNicknameReply((await api.get(path)).data);
  } catch (failure) {
    return classifyNicknameFailure(failure);
  }
}

/** What can be said without asking. */
function statusAtOnce(name: string, own?: OwnNickname): NicknameCheckStatus | undefined {
  if (!name) return 'idle';
  if (own && name === normalizeNickname(own.nickname)) return own.status;
  return isNicknameFormatValid(name) ? undefined : 'invalid';
}

/** Follows the typed nickname and asks once it has rested. An answer counts for the name it was asked for only. */
export function useNicknameCheck(text: string, own?: OwnNickname) {
  const name = normalizeNickname(text);
  const known = statusAtOnce(name, own);
  const [answer, setAnswer] = useState<(NicknameCheck & { name: string }) | null>(null);

  useEffect(() => {
    if (known) return undefined;
    let isCurrent = true;
    const ask = async () => {
      const check = await askForNickname(name);
      if (isCurrent) setAnswer({ ...check, name });
    };
    const timer = setTimeout(() => void ask(), CHECK_DELAY_MS);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [name, known]);

  /** The server refused the name when it was to be saved. */
  const blockNickname = useCallback(
    (blockedMessage: string) => setAnswer({ name, status: 'blocked', blockedMessage }),
    [name],
  );

  const checked = answer?.name === name ? answer : undefined;
  const check: NicknameCheck = {
    status: known ?? checked?.status ?? 'checking',
    blockedMessage: (!known && checked?.blockedMessage) || '',
  };
  return { ...check, blockNickname };
}
