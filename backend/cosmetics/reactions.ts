/** Beyond those that everybody has: by the id that travels, its name and what the table shows. */
export const REACTIONS = {
  fogo: { name: 'Pegando fogo', label: '🔥' },
  palmas: { name: 'Palmas', label: '👏' },
  cafezinho: { name: 'Cafezinho', label: '☕' },
  pensando: { name: 'Pensando', label: '🤔' },
  ta_na_mesa: { name: 'Tá na mesa!', label: 'Tá na mesa!' },
  segura_essa: { name: 'Segura essa!', label: 'Segura essa!' },
  que_sorte: { name: 'Que sorte!', label: 'Que sorte!' },
  joga_logo: { name: 'Joga logo!', label: 'Joga logo!' },
} as const;

export type ReactionId = keyof typeof REACTIONS;

export interface Reaction {
  id: ReactionId;
  name: string;
  label: string;
}
