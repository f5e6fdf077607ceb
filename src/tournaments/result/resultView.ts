import type { TournamentOutcome } from '../../navigation/routes';
import { isWoEndReason, ordinal, tournamentEndReasonDetail } from './tournamentEndReason';

export interface TournamentResultView {
  drawing: 'trophy' | 'silver' | 'skull';
  isChampion: boolean;
  /** Above the title. */
  detail?: string;
  title: string;
  subtitle?: string;
  position: string;
  /** " / 16", where the number of players is known. */
  field: string;
}

export function tournamentResultView({
  endReason,
  finalPosition,
  prize,
  totalPlayers,
  won,
}: TournamentOutcome): TournamentResultView {
  const isChampion = won || finalPosition === 1;
  const position = ordinal(finalPosition);
  const view = {
    isChampion,
    detail: tournamentEndReasonDetail(endReason, won),
    position,
    field: totalPlayers ? ` / ${totalPlayers}` : '',
  };
  if (isChampion) return { ...view, drawing: 'trophy', title: 'VOCÊ É O\nCAMPEÃO!' };
  const drawing = prize > 0 ? 'silver' : 'skull';
  if (isWoEndReason(endReason)) return { ...view, drawing, title: 'Você foi eliminado por\u00a0W.O.' };
  const place = `Você terminou em ${position}`;
  return {
    ...view,
    drawing,
    title: prize > 0 ? `${place}\u00a0lugar` : 'Fim de torneio',
    subtitle: `${place} lugar${totalPlayers ? ` de ${totalPlayers}` : ''}.`,
  };
}
