import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';
import { useStore } from 'zustand';
import { useGameStore } from '../../../store/game.store';
import { useGameTable } from '../../session/GameTableProvider';
import { readTable } from '../../session/readTable';
import { createTileDrag, type TileDrag } from './tileDrag';

const DragContext = createContext<TileDrag | null>(null);

export function TileDragProvider({ children }: { children: ReactNode }) {
  const table = useGameTable();
  const [drag] = useState(() => createTileDrag(table));

  // With the turn goes whatever the player was about to play.
  useEffect(
    () =>
      useGameStore.subscribe(({ selectedTile, setSelectedTile }) => {
        const { session } = drag.state.getState();
        if ((!session && !selectedTile) || readTable(table).own.isMyTurn) return;
        drag.cancel(session);
        if (selectedTile) setSelectedTile(null);
      }),
    [table, drag],
  );

  return <DragContext value={drag}>{children}</DragContext>;
}

export function useTileDrag(): TileDrag {
  const drag = useContext(DragContext);
  if (!drag) throw new Error('There is no table around this tile');
  return drag;
}

type DragState = ReturnType<TileDrag['state']['getState']>;

/** Select as little as possible: the state changes while the finger moves. */
export const useTileDragState = <Slice,>(select: (state: DragState) => Slice): Slice =>
  useStore(useTileDrag().state, select);
