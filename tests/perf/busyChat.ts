import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import type { Backend } from '../../backend/startBackend';
import { signedInPlayer } from '../../backend/testing/signedInPlayer';
import { countFrames, shareOfSlow } from './countFrames';
import { signIn } from './signIn';
import { swipe } from './swipe';
import { newPhonePage, slowDown } from './tablePage';

const SAID_BEFORE = 3000;
const HELD = 200;
const PAUSE_MS = 100;
const SWIPES = 6;
/** Heights in px between which the thumb moves. */
const [UPPER, LOWER] = [150, 600];
const AT_THE_END_MS = 3000;

const LINES = [
  'Boa noite, praça!',
  'O café é comigo. A carroça também.',
  'Alguém viu meu chapéu na mesa do canto? Deixei ali ontem, do lado do tabuleiro, e hoje não estava mais.',
  'Bati!',
];

/**
 * Looks through a full chat with a thumb while ten messages a second come in, on a phone's processor. Gives the share
 * of the frames that take too long.
 */
export async function scrollBusyChat(browser: Browser, backend: Backend): Promise<number> {
  const reader = await signedInPlayer(backend, { name: 'Ana' });
  const talkers = await Promise.all(['Bia', 'Caio', 'Davi'].map((name) => signedInPlayer(backend, { name })));
  let said = 0;
  const say = () => {
    said += 1;
    backend.service.social.chat.say(
      talkers[said % talkers.length].id,
      `${said}: ${LINES[said % LINES.length]}`,
    );
  };
  for (let count = 0; count < SAID_BEFORE; count += 1) say();

  const page = await newPhonePage(browser);
  await signIn(page, reader);
  await page.getByRole('button', { name: 'Social' }).click();
  const newest = () => page.getByText(new RegExp(`^${said}: `)).waitFor();
  await newest();
  for (let count = 0; count < HELD; count += 1) say();
  await newest();

  const devTools = await slowDown(page);
  const talk = setInterval(say, PAUSE_MS);
  const frames = await countFrames(page, async () => {
    await wait(AT_THE_END_MS);
    for (let count = 0; count < SWIPES; count += 1) await swipe(devTools, UPPER, LOWER);
    // The player is above what is said by now.
    await page.getByText('Ver novas mensagens').waitFor();
    for (let count = 0; count < SWIPES; count += 1) await swipe(devTools, LOWER, UPPER);
  });
  clearInterval(talk);
  await page.context().close();
  return shareOfSlow(frames);
}
