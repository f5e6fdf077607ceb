import { useEffect, useEffectEvent, useState } from 'react';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { toast } from '../../store/toast.store';
import { asText, type asRecord } from '../../utils/readFields';
import { cancellationText, extensionText } from './waitingRoomTexts';
import { showElimination } from '../result/showElimination';
import { tableToast } from '../calls/tableToast';
import { asAmount } from '../../store/tournamentRecord';
import { forgetEnrolment } from './enrolment';

type Payload = ReturnType<typeof asRecord>;

const reasonOf = ({ reason }: Payload) => asText(reason)?.trim();
const isTime = (text: string | undefined): text is string => !Number.isNaN(Date.parse(text ?? ''));

/** What the server's events tell of the tournament. What the bar tells too is one toast. */
export function useWaitingNews(
  tournamentId: string,
  { effectiveStart, reload }: { effectiveStart: string | undefined; reload: () => Promise<void> },
) {
  const [cancellation, cancel] = useState<string | null>(null);
  const [byeRound, setByeRound] = useState<number | null>(null);
  const [extension, setExtension] = useState<{ startsAt: string; before?: string } | null>(null);

  const hearExtension = useEffectEvent(({ startsAt, missing }: Payload) => {
    const start = asText(startsAt);
    if (isTime(start)) setExtension({ startsAt: start, before: effectiveStart });
    toast.info(extensionText(asAmount(missing)));
  });

  useEffect(() => {
    const here = (hear: (payload: Payload) => void) => (payload: Payload) => {
      if (payload.tournamentId === tournamentId) hear(payload);
    };
    return observeSocketEvents({
      'tournament:started': here(() => {
        void reload();
        tableToast.first();
      }),
      'tournament:cancelled': here((payload) => {
        const reason = reasonOf(payload);
        const text = reason ? `Torneio cancelado — ${reason}` : 'Torneio cancelado';
        cancel(cancellationText(text, asAmount(payload.refundAmount)));
      }),
      'tournament:unseated': here((payload) => {
        const reason = reasonOf(payload) || 'Você não está mais neste torneio';
        cancel(cancellationText(reason, asAmount(payload.refundAmount)));
      }),
      'tournament:next_game': here(() => {
        setByeRound(null);
        tableToast.next();
      }),
      'tournament:bye': here(({ round }) => {
        setByeRound(asAmount(round));
        toast.success(`Rodada ${asAmount(round)}: você avançou automaticamente! Aguarde a próxima partida.`);
      }),
      'tournament:withdrew': here(() => {
        forgetEnrolment(tournamentId);
        returnToExistingMain({ tab: 'torneios' });
      }),
      'tournament:extended': here(hearExtension),
      'tournament:opponent_withdrew': here(() => toast.info('Seu adversário saiu do torneio. Você avançou!')),
      'tournament:eliminated': here((payload) => {
        forgetEnrolment(tournamentId);
        void showElimination(tournamentId, payload);
      }),
    });
  }, [tournamentId, reload]);

  // An extension counts until the bracket has heard of it, or of another one.
  const isNews = extension !== null && extension.before === effectiveStart;
  return { cancellation, cancel, byeRound, newStart: isNews ? extension.startsAt : effectiveStart };
}
