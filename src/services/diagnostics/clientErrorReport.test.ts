import { setActiveMatchGameId } from '../../store/gameIdSignals';
import { buildClientErrorReport } from './clientErrorReport';

let mockModel: string | null = null;

jest.mock('../../platform/appInfo', () => ({
  ...jest.requireActual('../../platform/appInfo'),
  deviceModel: () => mockModel,
}));

const build = (error: unknown, componentStack?: string) =>
  buildClientErrorReport('global-js', error, { fatal: false, occurredAt: 1, componentStack });

test('tells nothing of the message', () => {
  const error = new RangeError('Pix de maria@example.com\nat senha-123');
  const report = build(error, '\n    in Wallet');
  expect(report).toMatchObject({ errorName: 'RangeError', components: ['Wallet'] });
  expect(report.stack).toContain('clientErrorReport.test.ts');
  expect(JSON.stringify(report)).not.toMatch(/maria|senha/);
});

test.each([
  ['a name of its own', Object.assign(new Error('x'), { name: 'SaldoDeMaria' })],
  ['no error at all', 'maria'],
  ['nothing', undefined],
])('reports %s as a plain error', (_, error) => {
  expect(build(error)).toMatchObject({ errorName: 'Error', components: [] });
});

test('reads the component stack that an exception record brings along', () => {
  expect(build({ name: 'TypeError', stack: [], componentStack: 'at Table' })).toMatchObject({
    errorName: 'TypeError',
    components: ['Table'],
    stack: '',
  });
});

test.each([
  ['Moto™ G / 5 (ação)', 'Moto G  5 (ação)'],
  [`${'™'.repeat(90)}Galaxy S24`, 'Galaxy'],
  [`${'x'.repeat(95)}📱`, 'x'.repeat(95)],
  [null, undefined],
])('cuts and cleans the model %s', (model, expected) => {
  mockModel = model;
  expect(build(null).model).toBe(expected);
});

test.each([
  ['demo-1', undefined],
  ['0B7F2C1E-1111-4222-8333-444455556666', '0B7F2C1E-1111-4222-8333-444455556666'],
])('names the running game %s only when it is a real one', (gameId, expected) => {
  setActiveMatchGameId(gameId);
  expect(build(null).gameId).toBe(expected);
});
