import { asRecord } from '../../utils/readFields';

/** What the service says of a refusal; "" when it says nothing. */
export function replyText(failure: unknown): string {
  const { error, message } = asRecord(asRecord(asRecord(failure).response).data);
  const text = error ?? message;
  return typeof text === 'string' ? text.trim() : '';
}
