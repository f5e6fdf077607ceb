import { settings } from '../settings';
import { askService } from './askService';
import { ApiError } from './errors';

export const isCaptchaOn = (): boolean => Boolean(settings.captcha.siteKey && settings.captcha.secret);

/** Has the token checked by the service that gave it to the player. It is good for one check. */
export async function checkCaptcha(token: string | undefined): Promise<void> {
  if (!isCaptchaOn()) return;
  const { secret, verifyUrl } = settings.captcha;
  const question = { method: 'POST', body: new URLSearchParams({ secret, response: token ?? '' }) };
  const apology = 'Não deu para conferir que você não é um robô. Tente de novo em instantes.';
  const verdict = token
    ? ((await askService(verifyUrl, apology, question)) as { success?: unknown } | null)
    : null;
  if (verdict?.success !== true)
    throw new ApiError(400, 'CAPTCHA_REFUSED', 'Confirme que você não é um robô para continuar.');
}
