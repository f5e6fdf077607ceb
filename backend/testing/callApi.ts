import type { Backend } from '../startBackend';

interface Call {
  method?: string;
  token?: string;
  body?: unknown;
  headers?: Record<string, string>;
}

interface Reply {
  status: number;
  headers: Headers;
  body: Record<string, unknown>;
}

/** A request as the app sends it: with a body it is a POST, and one without still names a type. */
export async function callApi(backend: Backend, path: string, call: Call = {}): Promise<Reply> {
  const { method = call.body === undefined ? 'GET' : 'POST', token, body, headers } = call;
  const reply = await fetch(`${backend.url}/api/v1${path}`, {
    method,
    headers: {
      'content-type': 'application/json',
      ...(token && { authorization: `Bearer ${token}` }),
      ...headers,
    },
    body: typeof body === 'string' || body === undefined ? body : JSON.stringify(body),
  });
  const text = await reply.text();
  return { status: reply.status, headers: reply.headers, body: text ? JSON.parse(text) : {} };
}
