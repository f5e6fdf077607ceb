import type { NicknameCheck } from '../nickname/nickname';
import { checkRegisterForm } from './checkRegisterForm';
import { registerFieldsShown, type RegisterFormValues } from './registerForm';

const VALUES: RegisterFormValues = {
  name: 'Lia Prado',
  nickname: 'Lia_Prado',
  phone: '(11) 98888-7777',
  email: ' Lia@Jogo.example ',
  emailConfirm: 'lia@jogo.example',
  cpf: '',
  dob: '31/01/2000',
  state_uf: 'MG',
  referralCode: '',
  password: 'pedra ',
  confirm: 'pedra ',
};
const FREE: NicknameCheck = { status: 'ok', blockedMessage: '' };
const SIGN_UP = registerFieldsShown(false, null, true);

const check = (values: Partial<RegisterFormValues>, nicknameCheck: Partial<NicknameCheck> = {}) =>
  checkRegisterForm(
    { values: { ...VALUES, ...values }, nicknameCheck: { ...FREE, ...nicknameCheck }, isCompletion: false },
    SIGN_UP,
  );

beforeAll(() => jest.useFakeTimers({ now: new Date(2026, 5, 14, 9) }));
afterAll(() => jest.useRealTimers());

test('a form that is filled in well may be sent', () => {
  expect(check({})).toEqual({});
  expect(check({}, { status: 'unavailable' })).toEqual({});
});

test.each<[Partial<RegisterFormValues>, object]>([
  [{ name: ' Li ' }, { name: 'Nome deve ter ao menos 3 caracteres' }],
  [{ nickname: '' }, { nickname: expect.stringMatching(/./) }],
  [{ nickname: 'li-a' }, { nickname: 'Use apenas letras, números ou _ no apelido.' }],
  [{ phone: '(11) 98888-777' }, { phone: 'Telefone inválido' }],
  [{ email: 'lia@jogo', emailConfirm: '' }, { email: 'Email inválido' }],
  [{ email: `${'l'.repeat(52)}@jogo.example` }, { email: 'Email inválido' }],
  [
    { emailConfirm: 'lia@jogo.exampl' },
    { emailConfirm: expect.stringMatching(/^Os e-mails não são iguais/) },
  ],
  [{ dob: '31/01/200' }, { dob: 'Data de nascimento obrigatória' }],
  [{ dob: '31/02/2000' }, { dob: 'Data inválida' }],
  [{ dob: '15/06/2008' }, { dob: 'Você precisa ter ao menos 18 anos para se cadastrar' }],
  [{ dob: '14/06/2008' }, {}],
  [{ state_uf: '' }, { state_uf: 'Selecione seu estado (UF)' }],
  [{ password: 'pedra', confirm: 'pedra' }, { password: 'Senha mínima de 6 caracteres' }],
  [{ confirm: 'pedra' }, { confirm: 'As senhas não coincidem' }],
])('%j gives %j', (values, errors) => {
  expect(check(values)).toEqual(errors);
});

test.each<[Partial<NicknameCheck>, RegExp]>([
  [{ status: 'taken' }, /^Este apelido já está em uso$/],
  [{ status: 'checking' }, /^Verificando apelido…$/],
  [{ status: 'blocked', blockedMessage: 'Nome reservado.' }, /^Nome reservado\.$/],
  [{ status: 'invalid' }, /./],
])('a nickname of which is known %j is not sent', (nicknameCheck, text) => {
  expect(check({}, nicknameCheck)).toEqual({ nickname: expect.stringMatching(text) });
});
