import { asRecord } from '../../utils/readFields';
import { readableCpfRefusal } from './cpfRefusal';
import { replyText } from './replyText';

const NOT_VERIFIED = 'Não foi possível verificar o CPF';

/** Some refusals are a list of what is wrong, written as a text. */
function firstIssueOf(text: string): string {
  if (!text.startsWith('[')) return text;
  try {
    const { message } = asRecord((JSON.parse(text) as unknown[])[0]);
    return message === undefined ? text : String(message);
  } catch {
    return text;
  }
}

/** What the player reads when the service does not take a CPF. */
export function friendlyCpfApiError(failure: unknown): string {
  const text = firstIssueOf(replyText(failure));
  if (!text) return NOT_VERIFIED;
  if (/invalid cpf|cpf inválido/i.test(text)) return 'CPF inválido';
  if (/11 digits|11 dígitos/i.test(text)) return 'CPF deve ter 11 dígitos';
  return readableCpfRefusal(text) ?? text;
}
