import path from 'node:path';
import sharp from 'sharp';
import { ASSETS } from './appearance';
import { Catalogue } from './catalogue';

test('every avatar leaves room for the background behind it', async () => {
  const avatars = new Catalogue().items.filter(({ category }) => category === 'AVATAR');
  const opaque = await Promise.all(
    avatars.map(async ({ id, picture }) => {
      const corner = sharp(path.join(ASSETS, picture)).extract({ left: 0, top: 0, width: 1, height: 1 });
      const [, , , alpha] = await corner.ensureAlpha().raw().toBuffer();
      return alpha === 0 ? [] : [id];
    }),
  );
  expect(opaque.flat()).toEqual([]);
});
