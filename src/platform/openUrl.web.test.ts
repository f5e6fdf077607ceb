import { openUrl } from './openUrl.web';

test('a page gets a window of its own, another program none', async () => {
  const assign = jest.fn();
  const open = jest.fn();
  Object.assign(window, { location: { assign }, open });
  await openUrl('https://pedravox.example/ajuda');
  await openUrl('mailto:suporte@pedravox.example');
  await openUrl('whatsapp://send?text=oi');
  expect(open.mock.calls.map(([url]) => url)).toEqual(['https://pedravox.example/ajuda']);
  expect(assign.mock.calls).toEqual([['mailto:suporte@pedravox.example'], ['whatsapp://send?text=oi']]);
});
