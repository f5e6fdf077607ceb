// Makes every sound of the app into assets/sounds: node assets/make/sounds.mjs
import { spawnSync } from 'node:child_process';
import { mkdirSync, statSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { EFFECTS } from './sounds/effects.mjs';
import { lounge } from './sounds/lounge.mjs';
import { wav } from './sounds/wav.mjs';

const folder = fileURLToPath(new URL('../sounds/', import.meta.url));

function report(name) {
  console.log(`${name}  ${Math.round(statSync(folder + name).size / 1000)} kB`);
}

/**
 * MP3, because its first frame tells players how much silence the encoder added, and they leave that out
 * when they loop. ffmpeg can fill in that frame only in a file, not in a pipe.
 */
function saveMp3(name, channels) {
  const encoder = ['-c:a', 'libmp3lame', '-abr', '1', '-b:a', '72k', '-compression_level', '0', '-bitexact'];
  const { error, status, stderr } = spawnSync(
    'ffmpeg',
    ['-y', '-loglevel', 'error', '-i', 'pipe:0', ...encoder, folder + name],
    { input: wav(channels), encoding: 'utf8' },
  );
  if (error?.code === 'ENOENT') throw new Error('ffmpeg is missing: install it to make the ambient loop.');
  if (status !== 0) throw new Error(`ffmpeg could not make the ambient loop: ${stderr || error}`);
  report(name);
}

mkdirSync(folder, { recursive: true });
for (const [name, make] of Object.entries(EFFECTS)) {
  writeFileSync(`${folder}${name}.wav`, wav([make()]));
  report(`${name}.wav`);
}
saveMp3('a-jazz-lounge.mp3', lounge());
