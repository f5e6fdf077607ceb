import { FELT, GROUND, LOGO, TILES } from './splashPictures';

// The first script takes the whole line, and then a second or more to run: what the splash shows comes meanwhile.
document.fonts.forEach((font) => void font.load().catch(() => undefined));
for (const picture of [...TILES, LOGO, FELT, GROUND])
  document.head.append(
    Object.assign(document.createElement('link'), { rel: 'preload', as: 'image', href: String(picture) }),
  );
