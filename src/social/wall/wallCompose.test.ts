import { canPublish, draftContent, EMPTY_DRAFT, wallQuotaText } from './wallCompose';

const moment = {
  choice: { momentId: 'm1', showEntry: true, showPrize: false },
  media: { url: '/m1.webp', width: 720, height: 1480, mode: '' },
};
const quota = { remaining: 2, limit: 5, vip: true, nextAt: '' };

test.each([
  ['nothing', {}, quota, false],
  ['spaces', { text: ' \n' }, quota, false],
  ['a text', { text: 'Quem joga?' }, quota, true],
  ['a moment alone', { moment }, quota, true],
  ['a poll without its question', { hasPoll: true, options: ['Eu', 'Nós'] }, quota, false],
  ['a text without quota', { text: 'Quem joga?' }, { ...quota, remaining: 0 }, false],
  ['a text before the quota is known', { text: 'Quem joga?' }, null, false],
])('whether %s can be published', (_, draft, known, expected) => {
  expect(canPublish({ ...EMPTY_DRAFT, ...draft }, known)).toBe(expected);
});

test('a post is sent as typed, with its poll or its moment', () => {
  const draft = { ...EMPTY_DRAFT, text: ' Quem joga? ', options: ['Eu', ''] };
  expect(draftContent(draft)).toEqual({ text: ' Quem joga? ' });
  expect(draftContent({ ...draft, hasPoll: true })).toEqual({ text: ' Quem joga? ', options: ['Eu', ''] });
  expect(draftContent({ ...draft, moment })).toEqual({ text: ' Quem joga? ', moment: moment.choice });
});

test('who has no post left reads when the next day begins in Brasília', () => {
  expect(wallQuotaText(quota)).toBe('2 publicações disponíveis.');
  expect(wallQuotaText({ ...quota, remaining: 1 })).toBe('1 publicação disponível.');
  expect(wallQuotaText(null)).toBe('0 publicações disponíveis.');
  expect(wallQuotaText({ ...quota, remaining: 0, nextAt: '2027-01-13T03:00:00.000Z' })).toBe(
    '0 publicações disponíveis. Próxima publicação em 13/01/2027, 00:00.',
  );
});
