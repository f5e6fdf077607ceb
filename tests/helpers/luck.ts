import { seededRandom } from '../../backend/seededRandom';

/** The same luck for the same seed. */
export function luck(seed: number) {
  const random = seededRandom(seed);
  const below = (max: number) => Math.floor(random() * max);
  return {
    below,
    happens: (chance: number) => random() < chance,
    pick: <T>(options: readonly T[]): T => options[below(options.length)],
    shuffled: <T>(items: readonly T[]): T[] =>
      items
        .map((item) => ({ item, place: random() }))
        .sort((a, b) => a.place - b.place)
        .map(({ item }) => item),
  };
}
