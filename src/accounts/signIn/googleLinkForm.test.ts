/*
 * Tests the form check one deviation at a time: each row lays its changes over a form that passes
 * and names the whole record of errors expected.
 */
import type { NicknameCheckStatus } from '../nickname/nickname';
import { checkGoogleLinkForm, type GoogleLinkErrors, type GoogleLinkForm } from './googleLinkForm';

const checked = (status: NicknameCheckStatus, blockedMessage = '') => ({ status, blockedMessage });

/**
 * Passes every check, so an error in a row can only come from that row's changes.
 */
const READY: GoogleLinkForm = {
  nickname: 'ana_lima',
  nicknameCheck: checked('ok'),
  phone: '(11) 99999-9999',
  skipPhone: false,
  stateUf: 'SP',
};

const INVALID = 'Escolha um apelido com letras, números ou _.';

// Some rows also fix the order. (11) 9999-9999 has ten digits instead of eleven and comes with an
// empty nickname, yet only the phone is reported, because it is checked first. A nickname of good
// form that is still 'invalid' gets the general sentence, while 'an' is told about its length.
test.each<[string, Partial<GoogleLinkForm>, GoogleLinkErrors]>([
  ['all is there', {}, {}],
  ['the nickname could not be checked', { nicknameCheck: checked('unavailable') }, {}],
  ['no phone is asked', { phone: '', skipPhone: true }, {}],
  [
    'a digit is missing',
    { phone: '(11) 9999-9999', nickname: '' },
    { phone: 'Digite um número de celular válido' },
  ],
  [
    'the nickname is too short',
    { nickname: 'an', nicknameCheck: checked('invalid') },
    { nickname: 'O apelido precisa ter pelo menos 3 caracteres.' },
  ],
  ['there is no nickname', { nickname: '', nicknameCheck: checked('idle') }, { nickname: INVALID }],
  ['only the server finds it invalid', { nicknameCheck: checked('invalid') }, { nickname: INVALID }],
  [
    'it is blocked',
    { nicknameCheck: checked('blocked', 'Nome reservado.') },
    { nickname: 'Nome reservado.' },
  ],
  ['it is taken', { nicknameCheck: checked('taken') }, { nickname: 'Este apelido já está em uso' }],
  ['the check still runs', { nicknameCheck: checked('checking') }, { nickname: 'Verificando apelido…' }],
  ['no state is chosen', { stateUf: '' }, { general: 'Selecione seu estado (UF)' }],
])('when %s', (_, changes, errors) => {
  expect(checkGoogleLinkForm({ ...READY, ...changes })).toEqual(errors);
});
