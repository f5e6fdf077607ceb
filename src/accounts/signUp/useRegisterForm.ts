import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { subscribeAppState } from '../../platform/appState';
import { getStoredReferralCode } from '../../referral/referralCapture';
import { tryRefreshUser, useAuthStore } from '../../store/auth.store';
import type { UserRecord } from '../../store/userRecord';
import { formatDobFromIso } from './profileFields';
import { keepRegisterDraft, recallRegisterDraft } from './registerDraft';
import type { RegisterFormValues } from './registerForm';
import { createRegisterForm, type RegisterForm } from './registerFormStore';

/** What the account has of all that goes with its completion, as the fields show it. */
function knownValues(user: UserRecord | null): Partial<RegisterFormValues> {
  const known: Partial<RegisterFormValues> = {
    name: user?.name,
    nickname: user?.nickname,
    email: user?.email,
    state_uf: user?.state_uf,
    dob: formatDobFromIso(user?.date_of_birth),
  };
  return Object.fromEntries(Object.entries(known).filter(([, value]) => value));
}

const NOTHING = {};

/** The form of one screen, with what is known before anything is typed. */
export function useRegisterForm(isCompletion: boolean, phone: unknown): RegisterForm {
  const [form] = useState(() => createRegisterForm(typeof phone === 'string' ? phone : ''));
  const known = useAuthStore(useShallow(({ user }) => (isCompletion ? knownValues(user) : NOTHING)));

  useEffect(() => {
    if (!isCompletion) return;
    // The account is there: the form may stay open below other screens, its password need not.
    form.fill({ password: '', confirm: '' });
    void tryRefreshUser();
  }, [isCompletion, form]);

  useEffect(() => form.fill(known), [known, form]);

  useFocusEffect(
    useCallback(() => {
      if (isCompletion) return undefined;
      const keep = () => keepRegisterDraft(form.draft());
      const restore = () => {
        form.restore(recallRegisterDraft());
        void getStoredReferralCode().then((code) => {
          if (code && !form.getState().values.referralCode) form.fill({ referralCode: code });
        });
      };
      restore();
      // A page or an app that is closed was hidden before, and says no more.
      const stop = subscribeAppState((state) => {
        if (state !== 'active') keep();
        else if (!recallRegisterDraft()) restore();
      });
      return () => {
        stop();
        keep();
      };
    }, [isCompletion, form]),
  );

  return form;
}
