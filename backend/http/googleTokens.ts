import { createPublicKey, verify, type JsonWebKey, type KeyObject } from 'node:crypto';
import { normalizeEmail } from '../../src/utils/emailRules';
import type { Clock } from '../clock';
import { settings } from '../settings';
import { askService } from './askService';
import { ApiError } from './errors';

export interface GoogleProfile {
  googleId: string;
  email: string;
  name: string;
}

type Claims = Record<string, unknown>;

const ISSUERS: unknown[] = ['https://accounts.google.com', 'accounts.google.com'];
const APOLOGY = 'O login com Google está indisponível agora. Entre com e-mail e senha ou tente mais tarde.';

function decode(part = ''): Claims {
  try {
    return Object(JSON.parse(Buffer.from(part, 'base64url').toString())) as Claims;
  } catch {
    return {};
  }
}

const textOf = (claim: unknown): string => (typeof claim === 'string' ? claim : '');

/** Reads the tokens with which Google vouches for a player. */
export class GoogleTokens {
  /** By their ids. */
  private keys = new Map<string, KeyObject>();

  constructor(private readonly clock: Clock) {}

  async read(idToken: string): Promise<GoogleProfile> {
    if (!settings.googleClientId) throw new ApiError(503, 'GOOGLE_SIGN_IN_OFF', APOLOGY);
    const [header, payload, signature] = idToken.split('.');
    const { alg, kid } = decode(header);
    const key = alg === 'RS256' ? await this.findKey(textOf(kid)) : undefined;
    const isSigned =
      key &&
      verify('sha256', Buffer.from(`${header}.${payload}`), key, Buffer.from(signature ?? '', 'base64url'));
    const claims = decode(payload);
    if (!isSigned || !this.isForUs(claims))
      throw new ApiError(
        400,
        'GOOGLE_TOKEN_REFUSED',
        'Não foi possível confirmar sua conta Google. Tente entrar de novo.',
      );
    if (claims.email_verified !== true)
      throw new ApiError(
        400,
        'GOOGLE_EMAIL_NOT_VERIFIED',
        'Primeiro, confirme o e-mail da sua conta Google.',
      );
    return {
      googleId: textOf(claims.sub),
      email: normalizeEmail(textOf(claims.email)),
      name: textOf(claims.name),
    };
  }

  private isForUs({ aud, iss, exp, sub, email }: Claims): boolean {
    const isFresh = typeof exp === 'number' && this.clock.now() < exp * 1000;
    return (
      isFresh &&
      aud === settings.googleClientId &&
      ISSUERS.includes(iss) &&
      textOf(sub) !== '' &&
      textOf(email) !== ''
    );
  }

  /** Google changes its keys every few days: an unknown one asks for the current set. */
  private async findKey(id: string): Promise<KeyObject | undefined> {
    if (!this.keys.has(id)) this.keys = await this.loadKeys();
    return this.keys.get(id);
  }

  private async loadKeys(): Promise<Map<string, KeyObject>> {
    const { keys } = (await askService(settings.googleKeysUrl, APOLOGY)) as {
      keys: (JsonWebKey & { kid: string })[];
    };
    return new Map(keys.map((key) => [key.kid, createPublicKey({ key, format: 'jwk' })]));
  }
}
