/*
 * Hands one table to the views below it and lets them follow parts of its state. The hooks all
 * reach the table through the context, so they work only inside the provider; each selector then
 * reads its own source: the table store, the reactions store or the tile plays.
 */
import { createContext, useContext, useSyncExternalStore, type ReactNode } from 'react';
import { useStore } from 'zustand';
import type { TilePlayState } from '../motion/tilePlay/types';
import type { GameTable } from './gameTable';
import type { GameTableState } from './gameTable.store';
import type { ReactionsState } from './reactions/tableReactions';

const TableContext = createContext<GameTable | null>(null);

export function GameTableProvider({ table, children }: { table: GameTable; children: ReactNode }) {
  return <TableContext value={table}>{children}</TableContext>;
}

export function useGameTable(): GameTable {
  const table = useContext(TableContext);
  // The context starts as null, so a view outside the provider fails here with a clear message.
  if (!table) throw new Error('There is no table around this view');
  return table;
}

export const useGameTableState = <Slice,>(select: (state: GameTableState) => Slice): Slice =>
  useStore(useGameTable().state, select);

export const useReactionsState = <Slice,>(select: (state: ReactionsState) => Slice): Slice =>
  useStore(useGameTable().reactions.state, select);

/** What is shown of tiles on their way. Select a part that stays the same object, or a plain value. */
export function useTilePlayState<Slice>(select: (state: TilePlayState) => Slice): Slice {
  const { plays } = useGameTable().presentation;
  const read = () => select(plays.getState());
  // React compares successive reads by identity, so a select that builds a new object each time
  // would render without end.
  return useSyncExternalStore(plays.subscribe, read, read);
}
