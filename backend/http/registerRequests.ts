import { fingerprint } from '../accounts/fingerprint';
import type { Clock } from '../clock';
import { settings } from '../settings';
import { ApiError } from './errors';

interface Success<Reply> {
  content: string;
  reply: Reply;
  repeatableUntil: number;
}

/** Sign-ups by their keys: a success is told again to whoever repeats the request, a failure leaves no trace. */
export class RegisterRequests<Reply> {
  private readonly running = new Set<string>();
  private readonly successes = new Map<string, Success<Reply>>();

  constructor(private readonly clock: Clock) {}

  async run(key: string, body: object, register: () => Promise<Reply>): Promise<Reply> {
    if (this.running.has(key))
      throw new ApiError(
        409,
        'REGISTER_IN_PROGRESS',
        'Seu cadastro ainda está sendo processado. Aguarde alguns segundos e não envie de novo.',
      );
    const content = fingerprint(body);
    const success = this.successes.get(key);
    if (success?.content === content && this.clock.now() < success.repeatableUntil) return success.reply;

    this.running.add(key);
    try {
      const reply = await register();
      const repeatableUntil = this.clock.now() + settings.pendingSignUpLifeMs;
      this.successes.set(key, { content, reply, repeatableUntil });
      return reply;
    } finally {
      this.running.delete(key);
    }
  }
}
