import type { FastifyInstance, FastifyRequest } from 'fastify';
import { invalidRequest } from './errors';

/** As far as it is read here. */
export interface Form {
  get: (name: string) => unknown;
  has: (name: string) => boolean;
}

/** Forms with files. A route that takes them says how large they may be. */
export function allowForms(api: FastifyInstance): void {
  api.addContentTypeParser('multipart/form-data', { parseAs: 'buffer' }, (_request, body, done) =>
    done(null, body),
  );
}

export async function readForm({ body, headers }: FastifyRequest): Promise<Form> {
  if (!Buffer.isBuffer(body)) throw invalidRequest();
  const form = await new Response(new Uint8Array(body), {
    headers: { 'content-type': headers['content-type']! },
  })
    .formData()
    .catch(() => Promise.reject(invalidRequest()));
  // The app's types know a form that is only written.
  return form as unknown as Form;
}
