import type { Page } from 'playwright-core';
import type { SignedInPlayer } from '../../backend/testing/signedInPlayer';

/** Comes to the lobby as a player who has agreed to the terms before. */
export async function signIn(page: Page, { email, password }: SignedInPlayer): Promise<void> {
  // Or the lobby would ask for notifications.
  await page.context().grantPermissions([]);
  await page.addInitScript("localStorage.setItem('@pedravox_consent_v1', 'given')");
  await page.goto('/');
  await page.getByPlaceholder('E-mail').fill(email);
  await page.getByPlaceholder('Senha').fill(password);
  await page.getByRole('button', { name: 'Entrar' }).click();
  await page.getByRole('button', { name: 'Jogar: sala grátis' }).waitFor();
}
