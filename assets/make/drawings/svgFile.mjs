import { readFileSync } from 'node:fs';

/** A drawing that stands as a file beside this one. */
export const svgFile = (name) => () => {
  const svg = readFileSync(new URL(`${name}.svg`, import.meta.url), 'utf8');
  const [, width, height, content] = /<svg[^>]* width="(\d+)" height="(\d+)"[^>]*>(.*)<\/svg>/s.exec(svg);
  return { width: Number(width), height: Number(height), content };
};
