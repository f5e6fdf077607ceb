import { randomInt, randomUUID } from 'node:crypto';

export const randomPhone = (): string => `+55119${randomInt(10_000_000, 100_000_000)}`;

/** What the form sends for somebody new. */
export const signUpForm = () => ({
  name: 'Bia Souza',
  nickname: `bia_${randomUUID().slice(0, 8)}`,
  email: `${randomUUID()}@pedravox.example`,
  password: 'segredo',
  phone: randomPhone(),
  date_of_birth: '2000-01-31T03:00:00.000Z',
  state_uf: 'SP',
});
