import { tournamentWith } from '../../../tests/helpers/tournamentWith';
import { tournamentOpenIntent } from './accessRules';
import { activeFriendRequirementLine, tournamentRegistrationLockLabel } from './accessTexts';
import {
  formatTournamentStartsAtLabel,
  tournamentCardPrimaryAction,
  tournamentListCardView,
} from './listCardView';

const NOW = Date.parse('2026-12-20T12:00:00Z');
const inMinutes = (minutes: number) => new Date(NOW + minutes * 60_000).toISOString();
const later = { starts_at: inMinutes(600) };
const opensAt = new Date('2026-12-22T14:00:00').toISOString();
const closed = { registration_locked_now: true, registration_opens_at: opensAt };
const OPENS = 'Inscrições abrem 22/12 às 14:00';

const view = (fields: object, myActiveReferrals = 0, membershipVipActive = false) =>
  tournamentListCardView(
    tournamentWith({ ...later, ...fields }),
    { houseEdgePercent: 10, myActiveReferrals, membershipVipActive },
    NOW,
  );

test.each([
  ['open', {}, 'INSCRIÇÕES ABERTAS', 'Ver detalhes', undefined],
  ['two hours before', { starts_at: inMinutes(120) }, 'COMEÇA EM BREVE', 'Ver detalhes', undefined],
  ['late', { starts_at: inMinutes(-2) }, 'COMEÇA EM BREVE', 'Ver detalhes', undefined],
  ['full', { status: 'FULL' }, 'LOTADO', 'Lotado', undefined],
  ['not open yet', closed, 'TRANCADO', OPENS, 'time'],
  ['with a code', { requires_access_code: true }, 'INSCRIÇÕES ABERTAS', 'Código necessário', 'exclusive'],
  [
    'with a code, and not open yet',
    { ...closed, requires_access_code: true },
    'TRANCADO',
    OPENS,
    'exclusive',
  ],
  [
    'enrolled, whatever it asks for',
    { ...closed, am_enrolled: true, requires_access_code: true, min_active_referrals: 3, status: 'FULL' },
    'JÁ INSCRITO',
    'Abrir sala nos detalhes',
    undefined,
  ],
])('the card of a tournament: %s', (_, fields, status, accessLine, lock) => {
  expect(view(fields)).toMatchObject({ status, accessLine });
  expect(view(fields).lock?.kind).toBe(lock);
});

test('membership comes before friends, and friends before the code', () => {
  const strict = { requires_active_vip: true, min_active_referrals: 3, requires_access_code: true };
  expect(view(strict, 3).lock?.kind).toBe('membership_vip');
  expect(view(strict, 2, true)).toMatchObject({ lock: { kind: 'vip' }, accessLine: 'Convide 3 amigos' });
  expect(view(strict, 3, true).lock?.kind).toBe('exclusive');
  expect(view({ min_active_referrals: 0 }, -1).lock).toBeNull();
});

test.each([
  [{ starts_at: inMinutes(30.5) }, 'Ver torneio', false],
  [{ starts_at: inMinutes(30.4) }, 'Entrar', false],
  [{ starts_at: inMinutes(-2) }, 'Entrar', false],
  [{ status: 'FULL' }, 'Lotado', true],
  [{ status: 'IN_PROGRESS' }, 'Em andamento', true],
  [{ status: 'IN_PROGRESS', am_enrolled: true }, 'Abrir sala', false],
])('the main button for %j', (fields, label, disabled) => {
  expect(tournamentCardPrimaryAction(tournamentWith({ ...later, ...fields }), NOW)).toEqual({
    label,
    disabled,
  });
});

test.each([
  [{ status: 'FULL' }, 'join'],
  [{ requires_access_code: true, ...closed }, 'join'],
  [{ min_active_referrals: 1 }, 'vip_locked'],
  [{ min_active_referrals: 1, id: 'held' }, 'waiting'],
  [{ status: 'IN_PROGRESS', am_enrolled: true }, 'waiting'],
  [{ status: 'IN_PROGRESS' }, 'unavailable'],
  [{ status: 'CANCELLED', am_enrolled: true }, 'unavailable'],
])('opening %j leads to "%s"', (fields, intent) => {
  const player = { activeTournamentId: 'held', myActiveReferrals: 0, membershipVipActive: false };
  expect(tournamentOpenIntent(tournamentWith(fields), player)).toBe(intent);
});

test.each([
  [opensAt, `🔒 ${OPENS}`],
  ['2026-12-20T11:59:00Z', '🔒 Inscrições abrem em breve'],
  [null, '🔒 Inscrições abrem em breve'],
])('an opening at %s is told by the clock of the device', (registration_opens_at, label) => {
  const tournament = tournamentWith({ registration_locked_now: true, registration_opens_at });
  expect(tournamentRegistrationLockLabel(tournament, NOW)).toBe(label);
});

test('the start is told by the clock of the device', () => {
  expect(formatTournamentStartsAtLabel('2024-12-21T20:00:00')).toBe('sáb, 21/12 às 20h');
  expect(formatTournamentStartsAtLabel('2024-12-22T08:05:00')).toBe('dom, 22/12 às 08:05');
  expect(formatTournamentStartsAtLabel('')).toBe('—');
});

test.each([
  [1, '1 partida.'],
  [2.7, '2 partidas.'],
  [0, '3 partidas.'],
])('%d games make a friend active', (games, end) => {
  expect(activeFriendRequirementLine(games)).toBe(`Cada amigo precisa verificar a identidade e jogar ${end}`);
});
