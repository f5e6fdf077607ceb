/*
 * Feeds single stack lines, structured records and whole texts to the frame readers and compares
 * the exact output. The cases pin down two things: directories, hosts, queries and message texts
 * never reach a frame, and positions in packaged scripts are marked as addresses.
 */
import { componentNames, stackFrames } from './errorFrames';

const WEB_FILE = 'index-902f659dac9710d91a7d687a65e89c64.js';
const HASH = '902f659dac9710d91a7d687a65e89c64';

// A null in the last column means that the line yields no frame at all. A bad method name alone
// costs only the name: the location is kept behind <unknown>.
test.each([
  [
    'a packaged script',
    'at play (address at /data/user/0/app/index.android.bundle:1:23456)',
    'play (address at index.android.bundle:1:23456)',
  ],
  [
    'a browser script',
    `at play (https://app.example/_expo/static/js/web/${WEB_FILE}:1:2345)`,
    `play (${WEB_FILE}:1:2345)`,
  ],
  ['a downloaded script', `at address at ${HASH}:1:77`, `<unknown> (address at ${HASH}:1:77)`],
  ['a Windows path', 'at C.play (C:\\Users\\maria\\game.tsx:12)', 'C.play (game.tsx:12)'],
  ['a name that is none', 'at 5511999990000 (game.ts:1:2)', '<unknown> (game.ts:1:2)'],
  ['an address with a query', 'at play (https://app.example/index.bundle?token=abc:1:2)', null],
  ['a page', 'at https://app.example/convite/maria:1:2', null],
  ['compiled platform code', 'at apply (native)', null],
  ['a message that looks like a frame', 'at maria@example.com', null],
])('reads a text frame of %s', (_, line, frame) => {
  // The message line before the frame must be dropped and the carriage return after it trimmed, so
  // one line at most survives.
  const frames = stackFrames(`TypeError: saldo de maria\n   ${line}\r\n`);
  expect(frames).toEqual(frame ? [`    at ${frame}`] : []);
});

test.each([
  [
    'a packaged script',
    { file: '/app/main.hbc', lineNumber: 1, column: 9, methodName: 'play' },
    'play (address at main.hbc:1:9)',
  ],
  [
    'a downloaded script',
    { file: `/data/${HASH}`, lineNumber: 1, column: 9 },
    `<unknown> (address at ${HASH}:1:9)`,
  ],
  [
    'a source file',
    { file: 'Game.tsx', lineNumber: 4, column: null, methodName: 'a b' },
    '<unknown> (Game.tsx:4)',
  ],
  ['an address with a query', { file: 'http://host/index.bundle?x=1', lineNumber: 1, column: 9 }, null],
  ['no line', { file: 'Game.tsx', lineNumber: null, methodName: 'play' }, null],
  ['nothing', null, null],
])('reads a structured frame of %s', (_, entry, frame) => {
  expect(stackFrames([entry])).toEqual(frame ? [`    at ${frame}`] : []);
});

// The limit has to count frames and not lines: the first 16 lines here are all message text and
// would leave nothing.
test('keeps 16 frames, wherever they begin in a text', () => {
  const text = `${'message\n'.repeat(20)}${'at play (game.ts:1:2)\n'.repeat(20)}`;
  expect(stackFrames(text)).toHaveLength(16);
});

// The name 12 starts with a digit and App has neither "in" nor "at" before it, so both are left
// out.
test('names the components of both forms of component stack', () => {
  const stack =
    '\n    in GameScreen (created by App)\n    at Table (https://app.example/index.js:1:2)\n    at 12\n  App';
  expect(componentNames(stack)).toEqual(['GameScreen', 'Table']);
});
