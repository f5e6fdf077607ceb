import type { UserRecord } from '../../store/userRecord';
import { needsCivilNameFromSupport, registerFieldsShown } from './registerForm';

const COMPLETE: UserRecord = {
  id: 'lia',
  name: 'Lia Prado',
  nickname: 'lia',
  email: 'lia@jogo.example',
  phone: '+5511988887777',
  cpf: '52998224725',
  date_of_birth: '2000-01-31',
};

test.each<[Partial<UserRecord>, string[], boolean]>([
  [{}, [], false],
  [{ name: 'L', date_of_birth: '' }, ['name', 'dob'], false],
  [{ nickname: undefined, email: '', cpf: '' }, ['nickname', 'email', 'emailConfirm', 'cpf'], false],
  [{ name: '', cpf_verified: true }, [], true],
  [{ name: '', cpf_verified: true, phone: '' }, [], false],
  [{ name: '', cpf_verified: true, nickname: '' }, ['nickname'], false],
])('an account with %j is asked for %j', (change, fields, needsSupport) => {
  const user = { ...COMPLETE, ...change };
  const shown = registerFieldsShown(true, user, true);
  expect(shown).toEqual(fields);
  expect(needsCivilNameFromSupport(user, shown)).toBe(needsSupport);
});
