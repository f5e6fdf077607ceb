import type { Page } from 'playwright-core';
import { DEMO_PLAYERS } from '../../backend/accounts/demoPlayers';
import { settings } from '../../backend/settings';
import type { SignedInPlayer } from '../../backend/testing/signedInPlayer';

/** Comes to the lobby as a player who has agreed to the terms before. */
export async function signIn(
  page: Page,
  { email, password }: Pick<SignedInPlayer, 'email' | 'password'>,
): Promise<void> {
  // Or the lobby would ask for notifications.
  await page.context().grantPermissions([]);
  await page.addInitScript("localStorage.setItem('@pedravox_consent_v1', 'given')");
  await page.goto('/');
  await page.getByPlaceholder('E-mail').fill(email);
  await page.getByPlaceholder('Senha').fill(password);
  await page.getByRole('button', { name: 'Entrar' }).click();
  await page.getByRole('button', { name: 'Jogar: sala grátis' }).waitFor();
}

/** Comes to the lobby as somebody who has played for long and has the VIP membership, so that all screens are full. */
export async function signInRegular(page: Page): Promise<void> {
  const { email } = DEMO_PLAYERS.find(({ vipDays }) => vipDays)!;
  await signIn(page, { email, password: settings.demoPassword });
}
