import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { Account } from '../accounts/accounts';
import { AttemptLimit } from '../accounts/attemptLimit';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';
import { ApiError, invalidRequest } from './errors';

/** As far as it is read here. */
export interface Form {
  get: (name: string) => unknown;
  has: (name: string) => boolean;
}

/** Who sends a form, before its megabytes are read. */
export type FormSender = (request: FastifyRequest, reply: FastifyReply) => Account;

/** Forms with files. A route that takes them says how large they may be, and asks first who sends one. */
export function allowForms(api: FastifyInstance, service: Service): FormSender {
  api.addContentTypeParser('multipart/form-data', { parseAs: 'buffer' }, (_request, body, done) =>
    done(null, body),
  );
  const { ofOnePlayer, mostAtOnce } = settings.uploads;
  const pace = new AttemptLimit(service.clock, ofOnePlayer);
  /** Not answered yet, the oldest first. */
  const open = new Set<FastifyRequest>();

  return (request, reply) => {
    const account = authenticate(service, request);
    if (!pace.take(account.id))
      throw new ApiError(
        429,
        'UPLOAD_RATE_LIMIT',
        'Foram muitos envios. Aguarde alguns minutos e tente de novo.',
      );
    const [oldest] = open;
    if (open.size >= mostAtOnce) {
      // Most likely it never ends: the app is done within seconds.
      open.delete(oldest);
      oldest.raw.socket.destroy();
    }
    open.add(request);
    reply.raw.once('close', () => open.delete(request));
    return account;
  };
}

/** Far more than any app sends. Everybody waits while they are read, for seconds where each part is tiny. */
const MOST_PARTS = 100;

function hasTooManyParts(body: Buffer): boolean {
  let at = 0;
  for (let parts = 0; parts < MOST_PARTS && at >= 0; parts += 1) at = body.indexOf('\r\n--', at + 1);
  return at >= 0;
}

export async function readForm({ body, headers }: FastifyRequest): Promise<Form> {
  if (!Buffer.isBuffer(body) || hasTooManyParts(body)) throw invalidRequest();
  const form = await new Response(new Uint8Array(body), {
    headers: { 'content-type': headers['content-type']! },
  })
    .formData()
    .catch(() => Promise.reject(invalidRequest()));
  // The app's types know a form that is only written.
  return form as unknown as Form;
}
