import { useFocusEffect, useRoute, type RouteProp } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { BackHandler, Platform } from 'react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import type { RouteParams } from '../../navigation/routes';
import { useGoBack } from '../../navigation/useGoBack';
import { api } from '../../services/api';
import { useServerData } from '../../services/useServerData';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { accountSecurityFlags, readClosureStatus, type SecurityPanel } from './accountSecurity';

/** The proof that several panels ask for. May be asked for again at once: the server limits it. */
export async function requestCurrentPhoneOtp(): Promise<void> {
  try {
    await api.post('/auth/phone/change/request-current-otp');
    toast.success('Código enviado ao telefone atual.');
  } catch (failure) {
    toast.error(getApiErrorMessage(failure));
  }
}

/** What the panels share: the account, the way between them, and one request at a time. */
export function useAccountSecurity() {
  const opensPinReset = useRoute<RouteProp<RouteParams, 'AccountSecurity'>>().params?.panel === 'pinReset';
  const [chosen, setChosen] = useState({ panel: 'hub' as SecurityPanel, opensPinReset: false });
  // Once the screen is opened for the PIN, what was chosen before counts no more.
  const panel = opensPinReset && !chosen.opensPinReset ? 'pinReset' : chosen.panel;
  const openPanel = useCallback(
    (next: SecurityPanel) => setChosen({ panel: next, opensPinReset }),
    [opensPinReset],
  );

  const user = useAuthStore((state) => state.user);
  const { data: status, refresh: loadStatus } = useServerData(
    '/auth/account/closure-status',
    readClosureStatus,
  );
  useEffect(() => void useAuthStore.getState().refreshUser(), []);

  const hubIsBehind = panel !== 'hub' && !(panel === 'pinReset' && opensPinReset);
  useFocusEffect(
    useCallback(() => {
      if (!hubIsBehind || Platform.OS === 'web') return undefined;
      const key = BackHandler.addEventListener('hardwareBackPress', () => {
        openPanel('hub');
        return true;
      });
      return () => key.remove();
    }, [hubIsBehind, openPanel]),
  );

  const leave = useGoBack();

  return {
    /** One at a time for all panels. */
    requests: useSingleRequest(),
    ...accountSecurityFlags(user, status),
    user,
    status,
    loadStatus,
    panel,
    openPanel,
    goBack: () => {
      if (hubIsBehind) openPanel('hub');
      else leave();
    },
    /** Back to whoever asked for the new PIN. */
    leavePinReset: () => {
      if (opensPinReset) leave();
      else openPanel('hub');
    },
  };
}

export type AccountSecurity = ReturnType<typeof useAccountSecurity>;
