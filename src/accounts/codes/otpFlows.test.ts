import { otpResendRequest, otpTexts, otpVerifyRequest } from './otpFlows';

const phone = '+5511999998888';
const otp = '407316';
const typed = { otp, turnstileToken: 'captcha', acquisition: 'friend', referralCode: 'K7' };
const origin = { acquisition: 'friend', referralCode: 'K7' };
const profile = { nickname: 'ana', state_uf: 'SP' };

test.each([
  [
    'a closed account, before all else',
    { accountReactivation: true, emailRegisterPendingToken: 'e', applePendingToken: 'a' },
    ['/auth/account/reactivate', { phone, otp }],
    ['/auth/otp/send', { phone }],
  ],
  [
    'a sign-up by e-mail',
    { emailRegisterPendingToken: 'e', applePendingToken: 'a' },
    ['/auth/register/complete', { pendingToken: 'e', otp }],
    ['/auth/register/resend', { pendingToken: 'e' }],
  ],
  [
    'an Apple account',
    { applePendingToken: 'a', googlePendingToken: 'g', ...profile },
    [
      '/auth/apple/complete',
      { pendingToken: 'a', phone, otp, ...profile, ...origin, turnstileToken: 'captcha' },
    ],
    ['/auth/oauth/phone/otp', { pendingToken: 'a', phone, provider: 'apple' }],
  ],
  [
    'a Google account whose profile is known',
    { googlePendingToken: 'g', nickname: '', state_uf: '' },
    ['/auth/google/complete', { pendingToken: 'g', phone, otp, ...origin, turnstileToken: 'captcha' }],
    ['/auth/oauth/phone/otp', { pendingToken: 'g', phone, provider: 'google' }],
  ],
  [
    'a sign-in by phone',
    { legacyPhoneLogin: true },
    ['/auth/otp/verify', { phone, otp, ...origin }],
    ['/auth/otp/send', { phone }],
  ],
])('asks for %s', (_flow, params, [verifyPath, verifyBody], [resendPath, resendBody]) => {
  const asked = { phone, ...params };
  expect(otpVerifyRequest(asked, typed)).toEqual({ path: verifyPath, body: verifyBody });
  expect(otpResendRequest(asked)).toEqual({ path: resendPath, body: resendBody });
});

test('a closed account is told so, and not that it may not exist', () => {
  const { title, subtitles } = otpTexts({ phone, accountReactivation: true, legacyPhoneLogin: true });
  expect(title).toBe('Reativar conta');
  expect(subtitles).toHaveLength(1);
});

test.each([
  ['(11) 9****-8888', '(11) 9****-8888'],
  ['', phone],
])('a sign-up names the phone as the server masks it: %j', (phoneMasked, shown) => {
  const { subtitles } = otpTexts({ phone, phoneMasked, emailRegisterPendingToken: 'e' });
  expect(subtitles).toEqual([{ text: 'Enviamos um código para ', phone: shown }]);
});
