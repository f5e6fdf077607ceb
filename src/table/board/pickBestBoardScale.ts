interface BoardScaleChoice {
  hPerRowCandidates: readonly number[];
  measureAtScale1: (hPerRow: number) => { width: number; height: number };
  availW: number;
  availH: number;
  preferVerticalSerpentine: boolean;
  maxScale?: number;
}

/** The largest scale up to `maxScale` at which the board fits. */
export function pickBestBoardScale({
  hPerRowCandidates,
  measureAtScale1,
  availW,
  availH,
  preferVerticalSerpentine,
  maxScale = 1,
}: BoardScaleChoice): { hPerRow: number; boardScale: number } {
  return hPerRowCandidates
    .map((hPerRow) => {
      const { width, height } = measureAtScale1(hPerRow);
      return { hPerRow, boardScale: Math.min(maxScale, availW / width, availH / height) };
    })
    .reduce((best, next) => {
      const isBetter =
        next.boardScale === best.boardScale ? !preferVerticalSerpentine : next.boardScale > best.boardScale;
      return isBetter ? next : best;
    });
}
