import { Inbox } from '../inbox';
import { settings } from '../settings';
import { manualClock } from '../testing/manualClock';
import { OneTimeCodes } from './oneTimeCodes';

function newCode() {
  const clock = manualClock();
  const codes = new OneTimeCodes(clock, new Inbox(clock));
  const code = codes.issue('identity', 'ana');
  codes.issue('identity', 'bia');
  codes.issue('closure', 'ana');
  const act = jest.fn(() => Symbol());
  const use = (given: { purpose?: 'closure'; owner?: string; code?: string; content?: string } = {}) => {
    const { purpose = 'identity', owner = 'ana', content = 'one' } = given;
    return codes.use(purpose, owner, given.code ?? code, act, { content });
  };
  return { clock, act, use, code };
}

const refused = (code: string) => expect.objectContaining({ code });

test('the same request gives the same answer for a while, though the code itself has run out', () => {
  const { clock, act, use } = newCode();
  clock.advance(settings.codeLifeMs - 1);
  const answer = use();
  clock.advance(settings.lostReplyMs - 1);
  expect(use()).toBe(answer);
  clock.advance(1);
  expect(use).toThrow(refused('CODE_EXPIRED'));
  expect(act).toHaveBeenCalledTimes(1);
});

test.each([{ purpose: 'closure' }, { owner: 'bia' }, { content: 'another' }, { code: 'other' }] as const)(
  'a used code is good for nothing else: %j',
  (other) => {
    const { act, use } = newCode();
    use();
    expect(() => use(other)).toThrow(refused(expect.stringMatching(/^CODE_(EXPIRED|WRONG)$/)));
    expect(act).toHaveBeenCalledTimes(1);
  },
);

test('another request ends the repeats: nobody can search for the code of the first', () => {
  const { use } = newCode();
  use();
  expect(() => use({ code: 'guess' })).toThrow(refused('CODE_EXPIRED'));
  expect(use).toThrow(refused('CODE_EXPIRED'));
});

test('what is refused, at once or later, leaves the code as it was', async () => {
  const clock = manualClock();
  const codes = new OneTimeCodes(clock, new Inbox(clock));
  const code = codes.issue('signUp', 'ana');
  const refuse = () => {
    throw new Error('taken');
  };
  expect(() => codes.use('signUp', 'ana', code, refuse)).toThrow('taken');
  await expect(codes.use('signUp', 'ana', code, async () => refuse())).rejects.toThrow('taken');
  expect(codes.use('signUp', 'ana', code, () => 'done')).toBe('done');
});
