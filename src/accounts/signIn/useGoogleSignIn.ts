/*
 * Signs a player in with Google: the device supplies an ID token, the server turns it into a
 * session or a pending account, and navigation follows from that. Failures take two paths. Those
 * of the device are put into words here and end the attempt before anything is posted; those after
 * it go to explainRefusedEntry, which may also lead a closed account on. Both end in the same
 * `refusal` state, from which the returned error and closed account are read.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { replaceByRoute } from '../../navigation/navigationRef';
import {
  GoogleSignInCancelledError,
  googleSignInErrorKind,
  signInWithGoogle,
} from '../../platform/googleSignIn';
import { api } from '../../services/api';
import type { AuthSession } from '../../store/userRecord';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { navigateAfterAuth, openAuthSession, type AuthNavigation } from './authSession';
import { explainRefusedEntry, type RefusedEntry } from '../reactivation/accountReactivation';

const UNKNOWN_FAILURE = 'Erro ao entrar com Google. Tente novamente.';

/**
 * One text for each kind that googleSignInErrorKind can name; a cancelled choice is no error and
 * stays wordless.
 */
const DEVICE_TEXTS = {
  cancelled: '',
  inProgress: 'Login com Google já em andamento',
  noPlayServices: 'Google Play Services não disponível neste dispositivo',
  other: UNKNOWN_FAILURE,
} as const;

/** Google knows the player; the account itself lacks something yet. */
interface PendingGoogleAccount {
  requiresPhone?: boolean;
  requiresProfile?: boolean;
  pendingToken: string;
  profile?: { name?: string };
}

type GoogleAuthReply = AuthSession | PendingGoogleAccount;

/**
 * An empty reply is not pending. It goes on to openAuthSession, which rejects it.
 */
function isPending(reply: GoogleAuthReply): reply is PendingGoogleAccount {
  const { requiresPhone, requiresProfile } = (reply ?? {}) as Partial<PendingGoogleAccount>;
  return requiresPhone === true || requiresProfile === true;
}

/**
 * Closing the picker is dealt with first, so it is neither logged nor shown. Errors of a known
 * kind get their fixed text, the others their own message or, if that is empty, the fallback.
 */
export function googleSignInErrorMessage(error: unknown): string {
  if (error instanceof GoogleSignInCancelledError) return '';
  const kind = googleSignInErrorKind(error);
  const { code, message } = error as { code?: string; message?: string };
  // The named kinds have a text that says enough; 'other' and unknown errors are logged, as the
  // screen may show only a general sentence.
  if (!kind || kind === 'other')
    console.warn('[GoogleSignIn] native error', ...(kind ? [code, message] : [message]));
  return kind ? DEVICE_TEXTS[kind] : message || UNKNOWN_FAILURE;
}

async function openGoogleAccount(idToken: string, navigation: AuthNavigation): Promise<void> {
  const { data } = await api.post<GoogleAuthReply>('/auth/google', { idToken });
  // No session is opened for a pending account; its token goes along to the screen that completes
  // it.
  if (isPending(data)) {
    const { pendingToken, profile, requiresProfile } = data;
    // With both flags set the profile wins and no phone is asked for.
    const params = { pendingToken, profile, skipPhone: requiresProfile === true };
    return navigation.dispatch(StackActions.push('GoogleLinkPhone', params));
  }
  openAuthSession(data);
  // The session is already open here; a player without a name still has to register one.
  if (data.user.name) await navigateAfterAuth(navigation);
  else navigation.dispatch(replaceByRoute('Register'));
}

export function useGoogleSignIn() {
  const navigation = useNavigation();
  const { isBusy, run } = useSingleRequest();
  const [refusal, setRefusal] = useState<RefusedEntry | null>(null);

  // Catches the device's failures itself, so they never reach the handler for server refusals.
  // Null tells the caller to stop.
  const chooseAccount = async (): Promise<string | null> => {
    try {
      return await signInWithGoogle();
    } catch (failure) {
      setRefusal({ error: googleSignInErrorMessage(failure), closedAccount: null });
      return null;
    }
  };

  const handleGoogleSignIn = () => {
    // Clears the text and panel of the last attempt before the picker opens.
    setRefusal(null);
    return run(
      async () => {
        const idToken = await chooseAccount();
        if (idToken) await openGoogleAccount(idToken, navigation);
      },
      async (failure) => {
        const describe = (error: unknown) => getApiErrorMessage(error, UNKNOWN_FAILURE);
        // Awaited because explaining can take a request of its own: a closed account that
        // reactivates by SMS is sent its code and led to the code screen.
        setRefusal(await explainRefusedEntry(failure, navigation, describe));
      },
    );
  };

  return {
    handleGoogleSignIn,
    loading: isBusy,
    error: refusal?.error ?? '',
    accountClosed: refusal?.closedAccount ?? null,
  };
}
