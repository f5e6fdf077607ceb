import { readTournament } from '../../store/tournamentRecord';
import { readJoinRefusal } from './joinRefusal';

const tournament = (isInPerson: boolean) =>
  readTournament({
    id: 'novo',
    starts_at: '2027-01-30T17:00:00Z',
    entry_fee: 10,
    is_in_person: isInPerson,
  })!;

const refused = (code: string, data: object = {}, status = 409) => ({
  isAxiosError: true,
  response: { status, data: { code, ...data } },
});

const told = (text: string, type = 'error') => ({ notice: { type, text } });

test.each<[string, object, object, object]>([
  ['NICKNAME_CHANGE_REQUIRED', {}, {}, {}],
  // The app asks for what is missing, and the player confirms again.
  ['PROFILE_INCOMPLETE', {}, { staysOpen: true }, { staysOpen: true, ...told('Erro ao comprar ingresso') }],
  [
    'TOURNAMENT_REGISTRATION_LOCKED',
    {},
    told('Inscrições ainda não abriram para este torneio.', 'info'),
    { staysOpen: true, ...told('Erro ao comprar ingresso') },
  ],
  [
    'TOURNAMENT_REFERRAL_VIP_REQUIRED',
    { error: 'Só com amigos.' },
    { friendsText: 'Só com amigos.' },
    { friendsText: 'Só com amigos.' },
  ],
  [
    'TOURNAMENT_FULL',
    { error: 'Acabaram as vagas.' },
    { staysOpen: true, ...told('Acabaram as vagas.') },
    { staysOpen: true, ...told('Acabaram as vagas.') },
  ],
])('%s with %j leads to %j online, and in person to %j', (code, data, online, inPerson) => {
  const failure = refused(code, data);
  expect(readJoinRefusal(failure, tournament(false))).toEqual(online);
  expect(readJoinRefusal(failure, tournament(true))).toEqual(inPerson);
});

test('whoever is signed out is told so elsewhere', () => {
  expect(readJoinRefusal(refused('', {}, 401), tournament(false))).toEqual({});
  expect(readJoinRefusal(new Error('NO_ACCESS_TOKEN'), tournament(true))).toEqual({});
});

test('the other tournament of the player can be opened, whatever the server leaves out', () => {
  const enrolmentOf = (activeTournament?: object) =>
    readJoinRefusal(refused('ACTIVE_TOURNAMENT_ENROLLMENT', { activeTournament }), tournament(false))
      .enrolment;
  const message = 'Você já tem uma inscrição ativa em outro torneio.';
  expect(enrolmentOf({ id: 7, name: 'Copa', startsAt: '2027-02-01T00:00:00Z', isInPerson: true })).toEqual({
    message,
    isInPerson: true,
    room: { tournamentId: '7' },
  });
  expect(enrolmentOf()).toEqual({
    message,
    isInPerson: false,
    room: { tournamentId: '' },
  });
});
