import { asRecord } from '../../utils/readFields';

/** Percent, until the server has told its own. */
export const USUAL_HOUSE_EDGE = 10;

/** Of the game's configuration. */
export function readHouseEdge(reply: unknown): number {
  const percent = Number(asRecord(reply).houseEdgePercent);
  return Number.isFinite(percent) ? percent : USUAL_HOUSE_EDGE;
}
