import type { RegisterFormValues } from './registerForm';
import {
  buildProfileCompletionRequest,
  buildRegisterRequest,
  createRegisterKeyHolder,
} from './registerRequests';

const VALUES: RegisterFormValues = {
  name: ' Lia Prado ',
  nickname: 'Lia',
  phone: '(11) 98888-7777',
  email: ' Lia@Jogo.example',
  emailConfirm: '',
  cpf: '529.982.247-25',
  dob: '31/01/2000',
  state_uf: 'MG',
  referralCode: 'PEDRA1',
  password: ' pedra ',
  confirm: '',
};
const sent = (request: object): Record<string, unknown> => JSON.parse(JSON.stringify(request));

test('a sign-up carries what was typed, as the server wants it', () => {
  const request = buildRegisterRequest({ values: VALUES, isCpfConfirmed: false }, true);
  expect(sent(request)).toEqual({
    name: 'Lia Prado',
    nickname: 'lia',
    email: 'lia@jogo.example',
    password: ' pedra ',
    phone: '+5511988887777',
    date_of_birth: expect.stringMatching(/^2000-01-31T/),
    state_uf: 'MG',
  });
});

test('phone, CPF and referral code go along only when they should', () => {
  const values = { ...VALUES, referralCode: 'ped ra2' };
  const request = sent(buildRegisterRequest({ values, isCpfConfirmed: true }, false));
  expect(request).toMatchObject({ cpf: '52998224725', referralCode: 'PEDRA2' });
  expect(request).not.toHaveProperty('phone');
});

test('a completed profile repeats what the account has and adds only what was asked for', () => {
  const form = { values: VALUES, isCpfConfirmed: false };
  expect(sent(buildProfileCompletionRequest(form, ['nickname']))).toEqual({
    nickname: 'lia',
    email: 'lia@jogo.example',
    date_of_birth: expect.stringMatching(/^2000-01-31T/),
    state_uf: 'MG',
  });
});

test('one content has one key until it has got through', () => {
  const holder = createRegisterKeyHolder();
  const keyFor = (change: Partial<RegisterFormValues> = {}) =>
    holder.keyFor(buildRegisterRequest({ values: { ...VALUES, ...change }, isCpfConfirmed: false }, true));

  const first = keyFor();
  expect(keyFor()).toBe(first);
  const second = keyFor({ email: 'lia@outro.example' });
  expect(second).not.toBe(first);
  holder.drop();
  expect(keyFor({ email: 'lia@outro.example' })).not.toBe(second);
});
