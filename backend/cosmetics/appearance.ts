import path from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { whenFree } from '../slowWork';
import type { CatalogueItem } from './catalogue';
import type { Wardrobe } from './wardrobes';

export const ASSETS = path.join(__dirname, '../../assets');

/** Of the largest avatar at a table, on the sharpest screens. */
const COMPOSED_SIZE = 216;

export const picturePath = ({ id }: CatalogueItem): string => `/cosmetics/items/${id}`;

/** The player's look in one picture. */
export const composedPath = ({ worn }: Wardrobe): string =>
  `/cosmetics/appearance/${worn.AVATAR.id}/${worn.AVATAR_BACKGROUND.id}`;

const layer = (item: CatalogueItem) => ({
  id: item.id,
  name: item.name,
  imageUrl: picturePath(item),
  catalogKey: item.catalogKey ?? item.id,
});

export const appearanceOf = (wardrobe: Wardrobe) => ({
  composedUrl: composedPath(wardrobe),
  avatar: layer(wardrobe.worn.AVATAR),
  background: layer(wardrobe.worn.AVATAR_BACKGROUND),
});

const composed = new Map<string, Promise<Buffer>>();

const draw = (picture: Sharp): Promise<Buffer> => whenFree(() => picture.toBuffer());

async function compose(avatar: string, background: string): Promise<Buffer> {
  const [front, ground] = await Promise.all(
    [avatar, background].map((picture) =>
      draw(sharp(path.join(ASSETS, picture)).resize(COMPOSED_SIZE, COMPOSED_SIZE)),
    ),
  );
  return draw(
    sharp(ground)
      .composite([{ input: front }])
      .png({ palette: true }),
  );
}

/** Of two pictures, as the catalogue names them. */
export function composedPicture(avatar: string, background: string): Promise<Buffer> {
  const key = `${avatar} ${background}`;
  const picture = composed.get(key) ?? compose(avatar, background);
  composed.set(key, picture);
  return picture;
}
