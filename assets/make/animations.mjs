// Makes the win animations that the local backend serves: all of them, or those named.
//   node assets/make/animations.mjs [name…]
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { batidaSeca } from './animations/batidaSeca.mjs';
import { coroaDePedras } from './animations/coroaDePedras.mjs';
import { SIDE } from './animations/lottie.mjs';
import { noiteDeSaoJoao } from './animations/noiteDeSaoJoao.mjs';
import { rodaDeSamba } from './animations/rodaDeSamba.mjs';
import { solDaVila } from './animations/solDaVila.mjs';
import { closeBrowser, renderPage } from './render.mjs';

/**
 * Found from this script's own place, so the working directory does not matter. The slash at the
 * end must stay, because file names are appended directly.
 */
const FOLDER = fileURLToPath(new URL('../../backend/cosmetics/animations/', import.meta.url));
const PLAYER = createRequire(import.meta.url).resolve('lottie-web/build/player/lottie_light.min.js');

/**
 * The keys are both the names accepted on the command line and the names of the files. The values
 * are functions, so an animation that was not asked for is never built.
 */
const ANIMATIONS = {
  'batida-seca': batidaSeca,
  'sol-da-vila': solDaVila,
  'noite-de-sao-joao': noiteDeSaoJoao,
  'roda-de-samba': rodaDeSamba,
  'coroa-de-pedras': coroaDePedras,
};

/** The frame that stays, as a picture. */
async function poster(document) {
  // The player's source is put into the page itself, and `stage` is the element with that id. The
  // `true` makes the marker's number count as a frame, not as milliseconds: 66 frames give a
  // poster of frame 65.
  const page = `<div id="stage"></div><script>${await readFile(PLAYER, 'utf8')}</script><script>
    lottie
      .loadAnimation({ container: stage, autoplay: false, animationData: ${JSON.stringify(document)} })
      .goToAndStop(${document.markers[0].tm}, true);
  </script>`;
  const picture = await renderPage(page, { width: SIDE, height: SIDE }, 1);
  return sharp(picture).png({ palette: true, quality: 90, effort: 10 }).toBuffer();
}

/**
 * The first two arguments are Node and the script. With none left, the filter in the loop lets
 * everything through.
 */
const names = process.argv.slice(2);
await mkdir(FOLDER, { recursive: true });
for (const [name, draw] of Object.entries(ANIMATIONS)) {
  if (names.length > 0 && !names.includes(name)) continue;
  const document = draw();
  const text = JSON.stringify(document);
  await writeFile(`${FOLDER}${name}.json`, text);
  console.log(`${name}.json  ${Math.round(text.length / 1000)} kB`);
  // Where the app writes the type itself, it can also do so over a picture.
  const drawsType = document.layers.some(({ nm }) => nm.startsWith('TYPE:'));
  if (!drawsType) await writeFile(`${FOLDER}${name}.png`, await poster(document));
}
await closeBrowser();
