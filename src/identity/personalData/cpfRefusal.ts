/** The registry's own codes for the state of a CPF. */
const CPF_SITUATION_LABELS = new Map([
  ['0', 'Regular'],
  ['2', 'Pendente de Regularização'],
  ['3', 'Titular Falecido'],
  ['4', 'Suspensa'],
  ['5', 'Cancelada por Multiplicidade'],
  ['8', 'Nula'],
  ['9', 'Cancelada de Ofício'],
]);

const REFUSAL_START = 'CPF não aceito:';
const CPF_NOT_REGULAR_MESSAGE = `${REFUSAL_START} a situação cadastral não está Regular. Confira os números e tente de novo.`;
const NO_REASON = 'Motivo não informado. Entre em contato com o suporte.';

const SITUATION_PART = /situação irregular:\s*([^.]*)/i;
/** What a service writes that has lost its reason: a code, or nothing in its programmer's words. */
const WITHOUT_WORDS = /^(?:não informada|undefined|null|\d+|[A-Z\d_]+)$/;
const NOTHING = /^(?:undefined|null)$/i;

/** The registry's name for a state that is given by its code or its name; "" for any other text. */
export function labelFor(situation: string): string {
  const text = situation.trim();
  const sameName = (label: string) => label.toLowerCase() === text.toLowerCase();
  return CPF_SITUATION_LABELS.get(text) ?? [...CPF_SITUATION_LABELS.values()].find(sameName) ?? '';
}

/** A refused CPF in the player's words; null when the text is about something else. */
export function readableCpfRefusal(reason: unknown): string | null {
  const text = String(reason ?? '')
    .replace(/\s+/g, ' ')
    .trim();
  if (!text) return null;
  if (text.startsWith(REFUSAL_START)) return text;
  const named = SITUATION_PART.exec(text);
  const situation = named ? named[1].trim() : text;
  const label = labelFor(situation);
  if (label && label !== 'Regular')
    return `${REFUSAL_START} situação ${label}. Só aceitamos CPF com situação Regular.`;
  return named || NOTHING.test(situation) || WITHOUT_WORDS.test(situation) ? CPF_NOT_REGULAR_MESSAGE : null;
}

/** Why documents were refused, as the player reads it. */
export function displayReviewNote(note: unknown, isRejected: boolean): string {
  const text = String(note ?? '').trim();
  return readableCpfRefusal(text) ?? (text || (isRejected ? NO_REASON : ''));
}
