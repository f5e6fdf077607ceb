import { useForm, type Form } from '../../forms/useForm';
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
  const form: Form<'nickname'> = useForm({
    start: { nickname: '' },
    masks: { nickname: clampNicknameInput },
    check: ({ nickname }) => ({
      nickname: isCurrent(nickname, current) ? UNCHANGED_MESSAGE : nicknameRefusal(check, nickname),
    }),
    send: ({ nickname }) => saveNickname(normalizeNickname(nickname)),
    explain: (failure) => ({ nickname: getApiErrorMessage(failure, NICKNAME_NOT_ALLOWED_MESSAGE) }),
    endsElsewhere: true,
  });
  const { nickname } = form.values;
  // Once it is saved the new one is the player's own, and still no mistake.
  const current = useAuthStore(({ user }) => (form.isBusy ? undefined : user?.nickname));
  const check = useNicknameCheck(nickname, { nickname: current, status: 'idle' });

  return {
    ...form,
    status: check.status,
    error:
      form.errors.nickname ||
      (isCurrent(nickname, current) ? UNCHANGED_MESSAGE : nicknameCheckText(check, nickname)),
  };
}
