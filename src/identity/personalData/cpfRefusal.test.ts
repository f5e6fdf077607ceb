import { displayReviewNote } from './cpfRefusal';

const refused = (label: string) =>
  `CPF não aceito: situação ${label}. Só aceitamos CPF com situação Regular.`;
const NOT_REGULAR =
  'CPF não aceito: a situação cadastral não está Regular. Confira os números e tente de novo.';

test.each([
  ['CPF em situação irregular: Suspensa. Tente novamente', refused('Suspensa')],
  ['CPF em SITUAÇÃO IRREGULAR:  3', refused('Titular Falecido')],
  [' cancelada  de ofício ', refused('Cancelada de Ofício')],
  ['4', refused('Suspensa')],
  [refused('Nula'), refused('Nula')],
  ['situação irregular: não informada.', NOT_REGULAR],
  ['situação irregular: Regular', NOT_REGULAR],
  ['situação irregular:', NOT_REGULAR],
  ['0', NOT_REGULAR],
  ['7', NOT_REGULAR],
  ['Null', NOT_REGULAR],
  ['FOTO_BORRADA', NOT_REGULAR],
  [' Documento ilegível ', 'Documento ilegível'],
  ['Regular, mas ilegível', 'Regular, mas ilegível'],
  ['  ', 'Motivo não informado. Entre em contato com o suporte.'],
  [null, 'Motivo não informado. Entre em contato com o suporte.'],
])('"%s"', (note, shown) => {
  expect(displayReviewNote(note, true)).toBe(shown);
});

test('without a refusal no reason is missing', () => {
  expect(displayReviewNote(undefined, false)).toBe('');
});
