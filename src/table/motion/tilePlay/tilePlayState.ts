import { shallow } from 'zustand/shallow';
import { keysBoundForBoard, type TilePlays } from './tilePlays';
import type { TilePlayState } from './types';

export const INITIAL_TILE_PLAY_STATE: TilePlayState = {
  flights: [],
  impacts: [],
  hiddenBoardKeys: new Set(),
  hiddenHandKeys: new Set(),
  previewBoard: null,
  localPending: false,
};

/** Views compare by identity: a part that says the same stays the same object, and so does the whole. */
export function showTilePlays(before: TilePlayState, plays: TilePlays): TilePlayState {
  const { waiting, local, impacts } = plays;
  const flights = [...plays.flights.values()];
  // Without motion the own tile lies on the board at once.
  const isSetDown = local?.previewBoard && !waiting.has(local.key) && !plays.flights.has(local.key);
  const keep = <Part>(was: Part, is: Part): Part => (shallow(was, is) ? was : is);
  return keep(before, {
    flights: keep(before.flights, flights),
    impacts,
    hiddenBoardKeys: keep(before.hiddenBoardKeys, new Set(keysBoundForBoard(plays))),
    hiddenHandKeys: keep(
      before.hiddenHandKeys,
      new Set([...plays.flights.keys(), ...(isSetDown ? [local.key] : [])]),
    ),
    previewBoard: local?.previewBoard ?? null,
    localPending: local !== null,
  });
}
