import { readdirSync, readFileSync } from 'node:fs';

/** A drawing that stands as a file beside this one. */
export const svgFile = (name) => () => {
  const svg = readFileSync(new URL(`${name}.svg`, import.meta.url), 'utf8');
  const [, width, height] = /<svg[^>]* width="(\d+)" height="(\d+)"/.exec(svg);
  // Whole, since its view box may begin elsewhere.
  return { width: Number(width), height: Number(height), content: svg };
};

/** The names of all drawings in a folder beside this one. */
export const svgFilesIn = (folder) =>
  readdirSync(new URL(folder, import.meta.url))
    .filter((name) => name.endsWith('.svg'))
    .map((name) => name.slice(0, -'.svg'.length));
