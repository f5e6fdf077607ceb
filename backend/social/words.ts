import { ApiError } from '../http/errors';
import type { Entry } from './timeline';

/** What somebody has written: a message, a post, a reply. */
export interface Words extends Entry {
  /** Null for the house. */
  authorId: string | null;
  text: string;
}

/** What nobody sees, and what turns the direction of the words around it. */
const UNSEEN = /(?![\t\n\u200D\u{E0020}-\u{E007F}])[\p{Cc}\p{Cf}\p{Cs}\p{Zl}\p{Zp}]/gu;
/** Between pictures the joiner stays: it makes one family out of four faces. */
const LOOSE_JOINERS =
  /(?<!\p{Extended_Pictographic}[\p{Emoji_Modifier}\uFE0F]?)\u200D|\u200D(?!\p{Extended_Pictographic})/gu;
/** Behind a black flag these signs tell whose it is. */
const LOOSE_TAGS = /(?<!\u{1F3F4}[\u{E0020}-\u{E007E}]*)[\u{E0020}-\u{E007F}]/gu;
/** Marks piled on one letter cover the lines around it. */
const PILED_MARKS = /(\p{M}{3})\p{M}+/gu;
const EMPTY_LINES = /\n(?:[\s\p{Default_Ignorable_Code_Point}\u2800]*\n){2}/gu;
/** About as many as the longest text fills by itself: a letter on each would push all others off the screen. */
const MOST_LINES = 20;
const SEEN = /[^\s\p{Default_Ignorable_Code_Point}\u2800]/u;

const letters = new Intl.Segmenter('pt-BR');

/** As typed, without what could pass for something else. Empty when nothing is to be seen. */
function readWords(typed: string): string {
  const text = [UNSEEN, LOOSE_JOINERS, LOOSE_TAGS]
    .reduce((left, signs) => left.replace(signs, ''), typed)
    .replace(PILED_MARKS, '$1')
    .replace(EMPTY_LINES, '\n\n')
    .trim();
  let lines = 1;
  const shown = text.replace(/\n/g, () => ((lines += 1) > MOST_LINES ? ' ' : '\n'));
  return SEEN.test(shown) ? shown : '';
}

/** The text that is kept, or the refusal of one that is too long or says nothing. */
export function checkWords(typed: string, most: number, mayBeEmpty = false): string {
  if (typed.length > most)
    throw new ApiError(400, 'TEXT_TOO_LONG', `O texto é longo demais. Use até ${most} caracteres.`);
  const text = readWords(typed);
  if (!text && !mayBeEmpty) throw new ApiError(400, 'TEXT_EMPTY', 'Escreva alguma coisa antes de enviar.');
  return text;
}

/** The beginning, cut between letters as people see them. */
export function excerptOf(text: string, most = 90): string {
  const seen = Array.from(letters.segment(text), ({ segment }) => segment);
  return seen.length > most ? `${seen.slice(0, most).join('').trimEnd()}…` : text;
}
