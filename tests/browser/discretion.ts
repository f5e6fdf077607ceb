import type { BrowserContext, Request, Response } from 'playwright-core';

/** Reports that must not tell whose they are. */
const ANONYMOUS = /\/analytics\/(client-error|table-connection|socket-diagnostic)$/;

const SECRET_FIELDS = [
  ...['email', 'password', 'refreshToken', 'pendingToken', 'phone', 'fullName'],
  ...['cpf', 'pixKey', 'otp', 'pin', 'confirmPin'],
];

function credentialsOf(request: Request): string[] {
  const { authorization = '', 'x-device-id': deviceId = '' } = request.headers();
  return [authorization.replace('Bearer ', ''), deviceId];
}

function typedSecretsOf(request: Request): string[] {
  if (!request.headers()['content-type']?.includes('json')) return [];
  const typed: Record<string, string> = request.postDataJSON() ?? {};
  return SECRET_FIELDS.map((field) => typed[field] ?? '');
}

/** What a bank pays with this text is the player's business alone. */
async function pixCodeIn(response: Response): Promise<string> {
  if (!response.url().endsWith('/wallet/deposit') || !response.ok()) return '';
  const reply = (await response.json().catch(() => ({}))) as { qrCode?: string };
  return reply.qrCode ?? '';
}

/** A short code also stands inside longer numbers, such as times. */
const tells = (text: string, secret: string) =>
  /^\d+$/.test(secret) ? new RegExp(`\\b${secret}\\b`).test(text) : text.includes(secret);

/** Hears all that pages log, report, put into addresses or send to strangers, and finds what is nobody's business. */
export function watchDiscretion(apiBases: readonly string[]) {
  // A socket that begins by polling shows its token in a request of its own.
  const confidential = apiBases.flatMap((base) => [`${base}/`, new URL('/socket.io/', base).href]);
  const secrets = new Set<string>();
  const told: string[] = [];

  const hear = (request: Request) => {
    const url = request.url();
    const isConfidential = confidential.some((base) => url.startsWith(base)) && !ANONYMOUS.test(url);
    const credentials = credentialsOf(request);
    if (isConfidential) [...credentials, ...typedSecretsOf(request)].forEach((secret) => secrets.add(secret));
    told.push([url, ...(isConfidential ? [] : [...credentials, request.postData()])].join(' '));
  };

  return {
    watch: (context: BrowserContext) => {
      context.on('request', hear);
      context.on('response', (response) => void pixCodeIn(response).then((code) => secrets.add(code)));
      context.on('console', (message) => told.push(message.text()));
    },
    leaks: () => {
      secrets.delete('');
      return told.filter((text) => [...secrets].some((secret) => tells(text, secret)));
    },
  };
}
