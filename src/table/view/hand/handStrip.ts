/** Sizes are 0 until they are measured, and round differently from one another. */
export const handStripOverflows = (contentWidth: number, viewportWidth: number): boolean =>
  viewportWidth > 0 && contentWidth > viewportWidth + 1;
