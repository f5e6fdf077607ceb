import { openWire } from '../../../../tests/helpers/openWire';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import type { AppStateStatus } from '../../../platform/appState';
import { api } from '../../../services/api';
import { setActiveMatchGameId } from '../../../store/gameIdSignals';
import type { GameSnapshot } from '../../rules/types';
import { loadTableConfig } from '../clock/loadTableConfig';
import { followPresence } from './followPresence';

const mockApp = { state: 'active', change: (_state: AppStateStatus) => undefined as void };
jest.mock('../../../platform/appState', () => ({
  currentAppState: () => mockApp.state,
  subscribeAppState: (listener: (state: AppStateStatus) => void) => {
    mockApp.change = listener;
    return () => {
      mockApp.change = () => undefined;
    };
  },
}));

jest.mock('expo', () => ({ ...jest.requireActual<object>('expo'), isRunningInExpoGo: () => false }));
const mockPhone = { permission: 'granted', reminders: new Map<string, string>() };
jest.mock('expo-notifications', () => ({
  SchedulableTriggerInputTypes: { TIME_INTERVAL: 'timeInterval' },
  getPermissionsAsync: async () => ({ status: mockPhone.permission }),
  scheduleNotificationAsync: async (request: { identifier: string; content: { body: string } }) =>
    void mockPhone.reminders.set(request.identifier, request.content.body),
  cancelScheduledNotificationAsync: async (id: string) => void mockPhone.reminders.delete(id),
}));

/** Until the phone has done what it was told. */
const settled = () => new Promise((resolve) => setImmediate(resolve));
const reminders = () => [...mockPhone.reminders.values()];

let end = () => undefined as void;
beforeEach(() => {
  mockApp.state = 'active';
  mockPhone.permission = 'granted';
  mockPhone.reminders.clear();
});
afterEach(() => {
  end();
  setActiveMatchGameId(null);
});

function playMatch(stake: number, graceSeconds: number | null = 60, snapshot?: GameSnapshot) {
  const table = tableOnTurn([], snapshot);
  const { socket, sent } = openWire();
  Object.assign(table.ends, { stake, graceSeconds });
  table.link.socket = socket;
  end = followPresence(table);
  setActiveMatchGameId(table.gameId);
  return { table, events: () => sent.map(({ name }) => name.replace('game:client_', '')) };
}

test('who turns away from a paid match is called back, and heard of once each way', async () => {
  const { events } = playMatch(5);
  mockApp.change('inactive');
  mockApp.change('background');
  await settled();
  expect(events()).toEqual(['background']);
  expect(reminders()).toEqual([
    'Sua partida valendo dinheiro continua! Volte em até 1 minuto pra não perder por W.O.',
  ]);
  mockApp.change('active');
  await settled();
  expect(events()).toEqual(['background', 'foreground']);
  expect(reminders()).toEqual([]);
});

test.each([
  ['INDIVIDUAL_1V1', '1 minuto'],
  ['FFA_4P', '3 minutos'],
])('where no state tells how long the player may be away, the settings do: %s', async (mode, time) => {
  const config = { disconnectGraceSeconds: 60, ffaDisconnectGraceSeconds: 180 };
  jest.spyOn(api, 'get').mockResolvedValueOnce({ data: config } as never);
  const { table } = playMatch(5, null, { mode });
  await loadTableConfig(table);
  mockApp.change('background');
  await settled();
  expect(reminders()).toEqual([expect.stringContaining(`Volte em até ${time} pra`)]);
});

test.each([
  ['the player is back before the phone has answered', () => mockApp.change('active')],
  ['the match ends meanwhile', () => setActiveMatchGameId(null)],
  ['the table is closed', () => end()],
])('nobody is called back when %s', async (_, happen) => {
  playMatch(5);
  mockApp.change('background');
  happen();
  await settled();
  expect(reminders()).toEqual([]);
});

test.each([
  ['a free match', 0, 'granted'],
  ['a player who allows no notifications', 5, 'denied'],
])('%s brings no reminder', async (_, stake, permission) => {
  mockPhone.permission = permission;
  const { events } = playMatch(stake);
  mockApp.change('background');
  await settled();
  expect(events()).toEqual(['background']);
  expect(reminders()).toEqual([]);
});

test('a match that begins while the app is hidden counts as left', async () => {
  mockApp.state = 'background';
  const { events } = playMatch(5);
  await settled();
  expect(events()).toEqual(['background']);
  expect(reminders()).toHaveLength(1);
});
