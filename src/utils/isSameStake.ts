/** Stakes that have been reckoned with may be a hair apart. */
export const isSameStake = (one: number, other: number): boolean => Math.abs(one - other) < 0.001;
