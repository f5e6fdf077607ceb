import {
  branchShare,
  missionIcon,
  missionStatusText,
  readVipMissions,
  type VipDailyMissions,
} from './vipMissions';

const SLOT = { id: 1, title: 'No ritmo', rewardCoins: 10 };
const read = (sent: object) => readVipMissions(sent) as VipDailyMissions;

test.each([
  [undefined, null],
  [{ error: true }, 'failed'],
  [{ error: 'indisponível' }, 'failed'],
])('%j are no missions', (sent, expected) => expect(readVipMissions(sent)).toBe(expected));

test('hidden missions are none', () => {
  expect(read({ hidden: true, slots: [SLOT] }).slots).toEqual([]);
  expect(read({ slots: [SLOT] }).slots).toHaveLength(1);
});

test("yesterday's coins are named, and those of another day are another notice", () => {
  const notice = (dayKey: string) =>
    read({
      previousDayCredits: {
        dayKey,
        items: [
          { title: 'Varie a mesa', rewardCoins: 10 },
          { title: 'No ritmo', rewardCoins: 5 },
        ],
      },
    }).previousDay;
  expect(notice('2027-01-01')?.text).toBe('Ontem: Varie a mesa +10 · No ritmo +5 moedas');
  expect(notice('2027-01-01')?.key).not.toBe(notice('2027-01-02')?.key);
});

test.each([
  ['IN_PROGRESS', 'Vitórias 7 de 5, Torneio 0 de 0'],
  ['PREVIEW', 'Prévia, sem progresso'],
  ['CREDIT_PENDING', 'Concluído, creditando moedas'],
  ['COMPLETED', 'Concluído, 10 moedas recebidas'],
])('who hears a mission that is %s knows how far it is', (state, text) => {
  const branches = [
    { key: 'w', label: 'Vitórias', current: 7, target: 5 },
    { key: 't', label: 'Torneio', current: 0, target: 0 },
  ];
  const [mission] = read({ slots: [{ ...SLOT, state, branches }] }).slots;
  expect(missionStatusText(mission)).toBe(text);
  expect(mission.branches.map(branchShare)).toEqual([1, 0]);
});

test.each([
  ['Explore uma vitória', 'dice'],
  ['Duas vitórias', 'trophy'],
  ['No ritmo', 'footprints'],
  ['Dia cheio', 'footprints'],
  ['Varie a mesa', 'swords'],
  ['Outra', 'dice'],
])('%s bears %s', (title, icon) => expect(missionIcon(title)).toBe(icon));
