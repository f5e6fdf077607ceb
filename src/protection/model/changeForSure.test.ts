import { changeErrorText, changeForSure } from './changeForSure';

const LOST = new Error('Network Error');
const refusal = (status: number) => ({ response: { status, data: { error: `Erro ${status}` } } });
const holds = (limit: number) => ({ data: limit });

test.each([
  ['an answer', holds(50), null, 50],
  ['a refusal', refusal(409), null, 'Erro 409'],
  ['no answer, but the limit holds', LOST, holds(50), 50],
  ['a broken service, but the limit holds', refusal(502), holds(50), 50],
  ['no answer, and the old limit holds', LOST, holds(100), 'Não foi possível salvar.'],
  ['no answer at all', LOST, LOST, expect.stringMatching(/^A conexão caiu e não sabemos/)],
])('%s', async (_, answer, look, outcome) => {
  const say = async (reply: unknown) => {
    if (reply === null) throw new Error('Nobody needed to ask');
    if ((reply as object) instanceof Error || 'response' in (reply as object)) throw reply;
    return reply as { data: unknown };
  };
  const change = changeForSure({
    send: () => say(answer),
    read: Number,
    findOut: async () => (look === LOST ? null : Number((await say(look)).data)),
    isDone: (limit) => limit === 50,
  });
  const told = await change.catch((failure) => changeErrorText(failure, 'Não foi possível salvar.'));
  expect(told).toEqual(outcome);
});
