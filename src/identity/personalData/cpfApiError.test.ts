import { friendlyCpfApiError } from './cpfApiError';

const NOT_VERIFIED = 'Não foi possível verificar o CPF';

test.each([
  [{ error: 'Invalid CPF' }, 'CPF inválido'],
  [{ error: null, message: 'O CPF inválido foi recusado' }, 'CPF inválido'],
  [{ error: '[{"message":"Must have 11 digits"}]' }, 'CPF deve ter 11 dígitos'],
  [{ error: '[sem lista' }, '[sem lista'],
  [{ error: '[]' }, '[]'],
  [
    { error: 'CPF em situação irregular: Suspensa.' },
    'CPF não aceito: situação Suspensa. Só aceitamos CPF com situação Regular.',
  ],
  [{ error: ' Este CPF já está em outra conta. ' }, 'Este CPF já está em outra conta.'],
  [{ error: ' ', message: 'Não lido' }, NOT_VERIFIED],
  [{ error: 7 }, NOT_VERIFIED],
  [undefined, NOT_VERIFIED],
])('%j', (data, text) => {
  expect(friendlyCpfApiError({ response: { data } })).toBe(text);
});
