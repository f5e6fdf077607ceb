import { useRef, useState } from 'react';
import { resetStackTo } from '../../navigation/navigationRef';
import { api } from '../../services/api';
import { authSessionGeneration } from '../../services/http/authGeneration';
import { useAuthStore } from '../../store/auth.store';
import type { UserRecord } from '../../store/userRecord';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import {
  clampNicknameInput,
  NICKNAME_NOT_ALLOWED_MESSAGE,
  nicknameCheckText,
  nicknameRefusal,
  normalizeNickname,
} from './nickname';
import { useNicknameCheck } from './useNicknameCheck';

const UNCHANGED_MESSAGE = 'Escolha um apelido diferente do atual.';

const isCurrent = (nickname: string, current: string | undefined) =>
  nickname !== '' && normalizeNickname(nickname) === normalizeNickname(current);

async function saveNickname(nickname: string): Promise<void> {
  const session = authSessionGeneration();
  const { data } = await api.put<UserRecord>('/auth/profile', { nickname });
  // Whoever was signed out meanwhile must not come back by this.
  if (authSessionGeneration() !== session) return;
  const { user, setUser } = useAuthStore.getState();
  setUser({
    ...user,
    ...data,
    nickname: data?.nickname ?? nickname,
    nickname_change_required: false,
  });
  resetStackTo('Main');
}

export function useNicknameChange() {
  const [nickname, setNickname] = useState('');
  const [saveError, setSaveError] = useState('');
  const [isSaving, setIsSaving] = useState(false);
  // Two taps can come before the button is drawn disabled.
  const isRunning = useRef(false);
  // Once it is saved the new one is the player's own, and still no mistake.
  const current = useAuthStore(({ user }) => (isSaving ? undefined : user?.nickname));
  const check = useNicknameCheck(nickname, { nickname: current, status: 'idle' });

  const save = async () => {
    if (isRunning.current) return;
    const reason = isCurrent(nickname, current) ? UNCHANGED_MESSAGE : nicknameRefusal(check, nickname);
    setSaveError(reason);
    if (reason) return;
    isRunning.current = true;
    setIsSaving(true);
    try {
      await saveNickname(normalizeNickname(nickname));
    } catch (failure) {
      setSaveError(getApiErrorMessage(failure, NICKNAME_NOT_ALLOWED_MESSAGE));
      isRunning.current = false;
      setIsSaving(false);
    }
  };

  return {
    nickname,
    typeNickname: (text: string) => {
      const { value, error } = clampNicknameInput(text);
      setNickname(value);
      setSaveError(error);
    },
    status: check.status,
    error:
      saveError || (isCurrent(nickname, current) ? UNCHANGED_MESSAGE : nicknameCheckText(check, nickname)),
    isSaving,
    save,
  };
}
