import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { MIMEType } from 'node:util';
import type { Account } from '../accounts/accounts';
import { AttemptLimit } from '../accounts/attemptLimit';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';
import { ApiError, invalidRequest } from './errors';

const FORM = 'multipart/form-data';

/** As far as it is read here. */
export interface Form {
  get: (name: string) => unknown;
  has: (name: string) => boolean;
}

/** Who sends a form, before its megabytes are read. */
export type FormSender = (request: FastifyRequest, reply: FastifyReply) => Account;

/** Forms with files. A route that takes them says how large they may be, and asks first who sends one. */
export function allowForms(api: FastifyInstance, service: Service): FormSender {
  api.addContentTypeParser(FORM, { parseAs: 'buffer' }, (_request, body, done) => done(null, body));
  const { ofOnePlayer, mostAtOnce } = settings.uploads;
  const pace = new AttemptLimit(service.clock, ofOnePlayer);
  /** Not answered yet, the oldest first, with who sends each. */
  const open = new Map<FastifyRequest, string>();

  /** The oldest of whoever sends most at once: an honest player sends one, and may have a slow line. */
  function dropOne(): void {
    const senders = [...open.values()];
    const counts = senders.map((id) => senders.filter((other) => other === id).length);
    const request = [...open.keys()][counts.indexOf(Math.max(...counts))];
    open.delete(request);
    request.raw.socket.destroy();
  }

  return (request, reply) => {
    const account = authenticate(service, request);
    // Everybody would wait while so much of anything else is read.
    if (!request.headers['content-type']?.startsWith(FORM)) throw invalidRequest(415);
    if (!pace.take(account.id))
      throw new ApiError(
        429,
        'UPLOAD_RATE_LIMIT',
        'Foram muitos envios. Aguarde alguns minutos e tente de novo.',
      );
    if (open.size >= mostAtOnce) dropOne();
    open.set(request, account.id);
    reply.raw.once('close', () => open.delete(request));
    return account;
  };
}

/** Far more than any app sends. Everybody waits while they are read: for seconds where each part is tiny, or its head long. */
const MOST_PARTS = 100;
const LONGEST_HEAD = 1000;

function isTiresome(body: Buffer, contentType: string): boolean {
  const boundary = new MIMEType(contentType).params.get('boundary') ?? '';
  let at = body.indexOf(boundary);
  for (let parts = 0; at >= 0 && boundary; parts += 1) {
    const end = body.indexOf('\r\n\r\n', at);
    if (parts > MOST_PARTS || (end < 0 ? body.length : end) - at > LONGEST_HEAD) return true;
    at = body.indexOf(boundary, at + 1);
  }
  return false;
}

export async function readForm({ body, headers }: FastifyRequest): Promise<Form> {
  const contentType = headers['content-type'] ?? '';
  const read = async () => {
    if (!Buffer.isBuffer(body) || isTiresome(body, contentType)) throw invalidRequest();
    return new Response(new Uint8Array(body), { headers: { 'content-type': contentType } }).formData();
  };
  const form = await read().catch(() => Promise.reject(invalidRequest()));
  // The app's types know a form that is only written.
  return form as unknown as Form;
}
