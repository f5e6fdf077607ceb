import { createContext, useContext, type ReactNode } from 'react';
import { useStore } from 'zustand';
import type { GameTable } from './gameTable';
import type { GameTableState } from './gameTable.store';

const TableContext = createContext<GameTable | null>(null);

export function GameTableProvider({ table, children }: { table: GameTable; children: ReactNode }) {
  return <TableContext value={table}>{children}</TableContext>;
}

export function useGameTable(): GameTable {
  const table = useContext(TableContext);
  if (!table) throw new Error('There is no table around this view');
  return table;
}

export const useGameTableState = <Slice,>(select: (state: GameTableState) => Slice): Slice =>
  useStore(useGameTable().state, select);
