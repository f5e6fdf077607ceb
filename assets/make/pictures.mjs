// Makes the app's pictures again: all of them, or those whose file or folder is named.
//   node assets/make/pictures.mjs [name…]
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { bots, classicTile } from './drawings/avatars.mjs';
import * as brand from './drawings/brand.mjs';
import { felt } from './drawings/felt.mjs';
import {
  lampPavement,
  lampPavementWide,
  nightPavement,
  nightPavementWide,
  waveTexture,
} from './drawings/pavement.mjs';
import { people } from './drawings/people.mjs';
import { sadTile, trophy } from './drawings/results.mjs';
import { svgFile, svgFilesIn } from './drawings/svgFile.mjs';
import { tileSet } from './drawings/tiles.mjs';
import { closeBrowser, render } from './render.mjs';

/**
 * Found from this script's own place, so it can be started in any folder.
 */
const ASSETS = fileURLToPath(new URL('..', import.meta.url));

/**
 * A `quality` has `make` write JPEG, which has no transparency, so the drawing must fill its whole
 * ground. The default scale of 2 turns the felt's 400 by 780 units into 800 by 1560 pixels.
 */
const photo = (file, draw, { quality, scale = 2 }) => ({ file: `${file}.jpg`, draw, scale, quality });

/** Drawn for the sharpest screens, since the web build takes one file for all; styles say the size in points. */
const drawing = (file, draw, scale = 1) => ({ file: `${file}.png`, draw, scale });

/** Each file of the folder, under its own name. */
const drawnIn = (folder, scale) =>
  svgFilesIn(folder).map((name) => drawing(`${folder}/${name}`, svgFile(`${folder}/${name}`), scale));

/** Build tools scale these again, so they keep every colour. */
const icon = (file, draw) => ({ file: `icons/${file}.png`, draw, scale: 4, allColors: true });

/**
 * `file` is a path from the assets folder, and `../` leads out of it. The scale is pixels per
 * unit: a tile of 36 by 64 at 5 comes to 180 by 320. `drawnIn` reads its folder while this list is
 * built, so a new SVG there needs no entry here.
 */
const PICTURES = [
  photo('images/login-bg', lampPavement, { quality: 50 }),
  photo('images/login-bg-desktop', lampPavementWide, { quality: 55, scale: 1.5 }),
  photo('images/background', nightPavement, { quality: 75 }),
  photo('images/background-wide', nightPavementWide, { quality: 70 }),
  photo('images/table-felt', felt, { quality: 88 }),
  drawing('images/modal-bg-soft', waveTexture),
  drawing('images/domino-classico', classicTile, 2),
  drawing('images/logo-wide', brand.wideLogo, 3),
  drawing('images/logo-stacked', brand.stackedLogo, 3),
  drawing('images/felt-watermark', brand.feltWatermark, 3),
  drawing('images/trofeu', trophy, 3),
  drawing('images/triste', sadTile, 3),
  ...['tx-deposito', 'tx-saque', 'tx-entrada', 'tx-premio', 'tx-bonus', 'kyc-shield-3d'].map((name) =>
    drawing(`wallet/${name}`, svgFile(`wallet/${name}`), 3),
  ),
  ...['guia-frente', 'guia-verso', 'guia-cpf'].map((name) =>
    drawing(`identity/${name}`, svgFile(`identity/${name}`), 3),
  ),
  ...drawnIn('profile/emblems', 2),
  ...drawnIn('profile/emblems/locked', 2),
  ...drawnIn('profile/ranks', 3),
  ...drawnIn('cosmetics', 3),
  ...drawnIn('social', 3),
  ...drawnIn('club', 3),
  ...drawnIn('tournaments', 3),
  ...tileSet().map(({ name, draw }) => drawing(`tiles/${name}`, draw, 5)),
  ...people.map(({ name, draw }) => drawing(`portraits/${name}`, draw, 2)),
  ...bots.map(({ name, draw }) => drawing(`bots/${name}`, draw, 2)),
  icon('icon', brand.appIcon),
  icon('adaptive-foreground', brand.adaptiveForeground),
  icon('adaptive-monochrome', brand.adaptiveMonochrome),
  icon('splash-icon', brand.splashIcon),
  icon('notification-icon', brand.notificationIcon),
  drawing('icons/favicon', brand.favicon),
  // For a browser's notifications, and the app on an iPhone's home screen.
  drawing('../public/app-icon', brand.appIcon, 0.75),
];

/**
 * Compares whole parts of the path: `images/login-bg.jpg` splits into images, login-bg and jpg. So
 * `login-bg` leaves `login-bg-desktop` out, `jpg` takes every photo, and a name with a slash fits
 * nothing.
 */
const isNamed = (file, name) => file.split(/[/.]/).includes(name);

/**
 * `render` gives a PNG, which sharp packs again: as JPEG if there is a quality, else as PNG with a
 * palette, or with all colours for icons.
 */
async function make({ file, draw, scale, quality, allColors = false }) {
  const picture = sharp(await render(draw(), scale));
  const packed = quality
    ? picture.jpeg({ quality, mozjpeg: true, quantisationTable: 2 })
    : picture.png(allColors ? { compressionLevel: 9 } : { palette: true, quality: 90, effort: 10 });
  // Packed in memory first, so a drawing that fails leaves the old file as it was.
  const bytes = await packed.toBuffer();
  await mkdir(dirname(join(ASSETS, file)), { recursive: true });
  await writeFile(join(ASSETS, file), bytes);
  console.log(`${file}  ${(bytes.length / 1024).toFixed(1)} KB`);
}

const names = process.argv.slice(2);
/**
 * Checked before the first picture, so a misspelt name stops the run with nothing written.
 */
const unknown = names.filter((name) => !PICTURES.some(({ file }) => isNamed(file, name)));
if (unknown.length) throw new Error(`No picture or folder is called ${unknown.join(', ')}.`);
// One picture at a time, in one shared browser, which must be closed after a failure too.
try {
  for (const picture of PICTURES) {
    if (!names.length || names.some((name) => isNamed(picture.file, name))) await make(picture);
  }
} finally {
  await closeBrowser();
}
