import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { asText, type asRecord } from '../../utils/readFields';

/** Hears of tournaments while the screen is in front and `isOn`. `overId` names one that has just ended. */
export function useTournamentNews(isOn: boolean, hear: (overId?: string) => void): void {
  const isFocused = useIsFocused();
  const onNews = useEffectEvent(({ tournamentId, status }: Partial<ReturnType<typeof asRecord>>) => {
    const isOver = ['FINISHED', 'CANCELLED'].includes(String(status).toUpperCase());
    hear(isOver ? asText(tournamentId) : undefined);
  });
  useEffect(() => {
    if (!isFocused || !isOn) return undefined;
    const tell = (payload: ReturnType<typeof asRecord>) => onNews(payload);
    return observeSocketEvents({
      connect: tell,
      'tournament:catalog': tell,
      'tournament:eliminated': tell,
      'tournament:champion': tell,
      'tournament:cancelled': tell,
      'tournament:started': tell,
    });
  }, [isFocused, isOn]);
}
