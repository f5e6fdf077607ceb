import { act, fireEvent, screen } from '@testing-library/react-native';
import { openWire } from '../../../../tests/helpers/openWire';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import type { AgreementView } from '../../session/agreement/agreement';
import type { AgreementMatchState } from '../../session/agreement/createAgreementMatch';
import { TileDragProvider } from '../drag/TileDragProvider';
import { TableModals } from '../modals/TableModals';

jest.mock('../../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
// Their script comes after the table, in the middle of a test.
jest.mock('../moments/LateMoments', () => ({ LateMoments: () => null }));

const NOW = Date.parse('2027-01-01T12:00:00Z');
const TERMS = { gameId: 'g1', paid: true, youNetCents: 1250, opponentNetCents: 750 };
const OFFER: AgreementView = {
  ...TERMS,
  offerId: 'o1',
  status: 'PENDING',
  role: 'recipient',
  expiresAt: new Date(NOW + 2200).toISOString(),
};

beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

function show(agreement: Partial<AgreementMatchState>, skewMs = 0) {
  const wire = openWire();
  const table = tableOnTurn([[1, 1]]);
  table.isOpen = true;
  table.link.socket = wire.socket;
  table.clock.skewMs = skewMs;
  table.agreement.setState(agreement);
  showAtTable(
    table,
    <TileDragProvider>
      <TableModals />
    </TileDragProvider>,
  );
  return { table, wire };
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const isShown = (text: string | RegExp) => screen.queryByText(text) !== null;

test('from the settings to the proposal', () => {
  const { table, wire } = show({ canPropose: true });
  act(() => table.state.setState({ settingsOpen: true }));
  press('Propor acordo');
  expect(isShown('Configurações')).toBe(false);
  act(() => wire.sent[0].answer({ ok: true, quote: { ...TERMS, quoteId: 'q1' } }));
  expect(
    isShown('Você recebe R$\u00a012,50 e ele R$\u00a07,50 se o adversário aceitar. A partida encerra.'),
  ).toBe(true);

  press('Enviar proposta');
  press('Fechar');
  expect(screen.getByRole('button', { name: 'Voltar' })).toBeDisabled();
  act(() => jest.advanceTimersByTime(8000));
  expect(isShown('Sem resposta. Tente de novo.')).toBe(true);
  press('Voltar');
  expect(isShown('Enviar proposta')).toBe(false);
  expect(wire.sent.map(({ name }) => name)).toEqual(['agreement:quote', 'agreement:propose']);
});

test('an offer counts its seconds down by the time of the server', () => {
  show({ view: { ...OFFER, expiresAt: new Date(NOW + 62_200).toISOString() } }, 60_000);
  for (const seconds of [3, 2, 1]) {
    expect(isShown(`${seconds}s restantes.`)).toBe(true);
    act(() => jest.advanceTimersByTime(1000));
  }
  expect(isShown(/restantes/)).toBe(false);
});

test.each([
  ['recipient', 'Aceitar acordo', 'accept'],
  ['recipient', 'Continuar jogando', 'decline'],
  ['proposer', 'Cancelar proposta', 'cancel'],
] as const)('the %s can press "%s", once', (role, name, event) => {
  const { wire } = show({ view: { ...OFFER, role } });
  press(name);
  expect(screen.getByRole('button', { name })).toBeDisabled();
  expect(wire.sent).toMatchObject([{ name: `agreement:${event}`, payload: { offerId: 'o1' } }]);
});

test('an offer steps aside while the player looks for a place for a tile', () => {
  show({ view: OFFER });
  act(() => useGameStore.getState().setSelectedTile({ tile: [1, 1], handIndex: 0 }));
  expect(screen.getByText(/Adversário quer encerrar/)).not.toBeVisible();
  act(() => useGameStore.getState().setSelectedTile(null));
  expect(screen.getByText(/Adversário quer encerrar/)).toBeVisible();
});

test('what has become of an offer stands there without buttons', () => {
  show({ view: { ...OFFER, status: 'DECLINED', role: 'proposer' } });
  expect(isShown('Adversário recusou. A partida continua.')).toBe(true);
  expect(screen.queryAllByRole('button')).toEqual([]);
  expect(isShown(/restantes/)).toBe(false);
});
