const LOSERS_DETAILS: Partial<Record<string, string>> = {
  NO_SHOW: 'Você não entrou dentro do prazo de 2 minutos.',
  PARTNER_NO_SHOW: 'Sua dupla não entrou a tempo.',
  AFK_TIMEOUT: 'Segundo tempo esgotado na partida.',
  DISCONNECT_TIMEOUT: 'Desconexão excedeu o limite permitido.',
  DOUBLE_NO_SHOW: 'Nenhum dos dois entrou a tempo nesta partida.',
  DOUBLE_NO_SHOW_FINAL_TIEBREAK: 'Ambos ausentes na final — critério de chave aplicado.',
};

/** The player lost by absence, not by play. */
export const isWoEndReason = (reason = ''): boolean => LOSERS_DETAILS[reason] !== undefined;

export function tournamentEndReasonDetail(reason = '', won: boolean): string | undefined {
  if (!won) return LOSERS_DETAILS[reason];
  return reason === 'NO_SHOW' ? 'Adversário não entrou a tempo. Você avançou por W.O.' : undefined;
}

export const ordinal = (position = 0): string => (position >= 1 ? `${position}º` : '—');
