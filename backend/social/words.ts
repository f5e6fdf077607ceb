import { ApiError } from '../http/errors';
import type { Entry } from './timeline';

/** What somebody has written: a message, a post, a reply. */
export interface Words extends Entry {
  /** Null for the house. */
  authorId: string | null;
  text: string;
}

/**
 * What nobody sees, and what turns the direction of the words around it. The joiner stays, which makes one family out
 * of four faces, and so do the signs that make a flag.
 */
const UNSEEN = /(?![\t\n\u200D\u{E0020}-\u{E007F}])[\p{Cc}\p{Cf}\p{Cs}]/gu;
/** Marks piled on one letter cover the lines around it. */
const PILED_MARKS = /(\p{M}{3})\p{M}+/gu;
const EMPTY_LINES = /\n\s*\n\s*\n/g;
const SEEN = /[^\s\p{Default_Ignorable_Code_Point}\u2800]/u;

const letters = new Intl.Segmenter('pt-BR');

/** As typed, without what could pass for something else. Empty when nothing is to be seen. */
function readWords(typed: string): string {
  const text = typed.replace(UNSEEN, '').replace(PILED_MARKS, '$1').replace(EMPTY_LINES, '\n\n').trim();
  return SEEN.test(text) ? text : '';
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
