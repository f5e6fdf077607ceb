import { randomUUID } from 'node:crypto';
import type { TokenPair } from '../accounts/sessions';
import type { Backend } from '../startBackend';
import { callApi } from './callApi';

const PASSWORD = 'pedra-sobre-pedra';

export interface SignedInPlayer extends TokenPair {
  id: string;
  email: string;
  password: string;
}

export async function signIn(backend: Backend, email: string, password = PASSWORD): Promise<TokenPair> {
  const { body } = await callApi(backend, '/auth/login', { body: { email, password } });
  return body as unknown as TokenPair;
}

export async function signedInPlayer(
  backend: Backend,
  given: Partial<Parameters<Backend['addPlayer']>[0]> = {},
): Promise<SignedInPlayer> {
  const email = `${randomUUID()}@pedravox.example`;
  const { id } = await backend.addPlayer({ name: 'Ana', ...given, email, password: PASSWORD });
  return { id, email, password: PASSWORD, ...(await signIn(backend, email)) };
}
