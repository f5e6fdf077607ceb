import { checkSum, pixCode } from './pixCode';

test('the check sum is the one that banks reckon', () => {
  expect(checkSum('123456789')).toBe('29B1');
});

test('a bank can take the code apart', () => {
  const code = pixCode({
    key: 'caixa@pedravox.example',
    name: 'PEDRAVOX',
    city: 'SAO PAULO',
    cents: 2550,
    reference: 'R1',
  });
  const parts: Record<string, string> = {};
  for (let at = 0; at < code.length;) {
    const end = at + 4 + Number(code.slice(at + 2, at + 4));
    parts[code.slice(at, at + 2)] = code.slice(at + 4, end);
    at = end;
  }
  expect(parts).toMatchObject({ '54': '25.50', '59': 'PEDRAVOX', '62': '0502R1' });
  expect(parts['26']).toContain('0122caixa@pedravox.example');
  expect(parts['63']).toBe(checkSum(code.slice(0, -4)));
});
