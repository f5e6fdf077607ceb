import { useNavigation, type NavigationProp } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { subscribeAppState } from '../../platform/appState';
import type { RouteParams } from '../../navigation/routes';
import { getLaunchLink, subscribeLinkEvents } from '../../platform/launchLinks';
import { openUrl } from '../../platform/openUrl';
import { noteFollowedLink } from '../../referral/arrivingLinks';
import { api, apiPathSegment } from '../../services/api';
import { toast } from '../../store/toast.store';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { asRecord, asText } from '../../utils/readFields';
import { serverErrorText } from '../../utils/serverErrorText';
import { parseDiditVerificationSessionId } from '../parseDiditVerificationSessionId';
import { DIDIT_IDENTITY_CONSENT_NOTICE_VERSION } from './didit';

const OWN_ERRORS = { tellsOwnErrors: true };

/** In a browser the screen's address is the link, and a reload would launch the app with it again. */
const NO_SESSION = { verificationSessionId: undefined, verificationSessionID: undefined };

/** The check at the partner: the player goes there, and what came of it is fetched when they are back. */
export function useDiditSession(onSynced: (isFinished: boolean) => Promise<void>) {
  const [error, setError] = useState('');
  const openedId = useRef('');
  const opening = useSingleRequest();
  const syncing = useSingleRequest();
  const { setParams } = useNavigation<NavigationProp<RouteParams, 'KYC'>>();

  const open = () =>
    opening.run(
      async () => {
        setError('');
        const consent = {
          consent_accepted: true,
          consent_notice_version: DIDIT_IDENTITY_CONSENT_NOTICE_VERSION,
        };
        const { data } = await api.post('/kyc/didit/session', consent, OWN_ERRORS);
        const session = asRecord(data);
        openedId.current = asText(session.session_id) || openedId.current;
        const url = asText(session.url) ?? '';
        // In a browser the address of a script would run.
        if (!/^https?:/i.test(url)) throw new Error('URL indisponível');
        await openUrl(url);
      },
      (failure) => setError(getApiErrorMessage(failure, 'Não foi possível abrir a verificação.')),
    );

  const sync = useEffectEvent((id: string, link?: string | null) =>
    syncing.run(
      async () => {
        setError('');
        await api.post(`/kyc/didit/session/${apiPathSegment(id)}/sync`, undefined, OWN_ERRORS);
        if (link) {
          noteFollowedLink(link);
          setParams(NO_SESSION);
        }
        // Only the partner leads back over a link, at the end.
        await onSynced(Boolean(link));
        toast.success('Verificação recebida. Aguarde a confirmação.');
      },
      (failure) => setError(serverErrorText(failure, 'Não foi possível atualizar sua verificação.')),
    ),
  );

  useEffect(() => {
    const follow = (link: string | null | undefined) => {
      const id = parseDiditVerificationSessionId(link);
      if (id) void sync(id, link);
    };
    getLaunchLink()
      .then(follow)
      .catch(() => undefined);
    const stops = [
      subscribeLinkEvents(follow),
      subscribeAppState((state) => {
        if (state === 'active' && openedId.current) void sync(openedId.current);
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }, []);

  return { error, isOpening: opening.isBusy, isSyncing: syncing.isBusy, open };
}

export type DiditSession = ReturnType<typeof useDiditSession>;
