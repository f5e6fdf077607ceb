import { createContext, useContext, useMemo, useState, type ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SYSTEM_INSETS } from '../../../theme/systemInsets';
import { targetTableHeight } from './tableSize';
import { useLayoutViewportSize } from './useLayoutViewportSize';

interface Size {
  width: number;
  height: number;
}

/** What is known before anything is drawn. */
interface TableLayout extends Size {
  isPortrait: boolean;
  topInset: number;
  bottomInset: number;
  measureFelt: (size: Size) => void;
  measureDock: (height: number) => void;
}

/** What the table leaves to its board. */
interface BoardRoom {
  /** Felt and upright dock have their sizes. Tiles that were laid before would have to move. */
  isMeasured: boolean;
  /** Of the table, whether its felt has been measured or not. */
  tableHeight: number;
  /** 0 until it is measured. */
  feltWidth: number;
  /** By how much the upright dock is higher than usual. */
  dockExtraHeight: number;
}

const USUAL_DOCK_HEIGHT = 150;
const NO_SIZE: Size = { width: 0, height: 0 };

const LayoutContext = createContext<TableLayout | null>(null);
const BoardRoomContext = createContext<BoardRoom | null>(null);

const rounded = ({ width, height }: Size): Size => ({ width: Math.round(width), height: Math.round(height) });

/** The sizes against which the whole table is laid out. A measure draws nothing anew but the board. */
export function TableLayoutProvider({ children }: { children: ReactNode }) {
  const { width, height } = useLayoutViewportSize();
  const { top, bottom: bottomInset } = useSafeAreaInsets();
  const isPortrait = height > width;
  const topInset = top || (isPortrait ? SYSTEM_INSETS.top : 0);
  const [felt, setFelt] = useState({ isPortrait, ...NO_SIZE });
  const [dockExtraHeight, setDockExtraHeight] = useState<number | null>(null);

  const layout = useMemo(
    () => ({
      width,
      height,
      isPortrait,
      topInset,
      bottomInset,
      measureFelt: (size: Size) =>
        setFelt((before) => {
          const next = { isPortrait, ...rounded(size) };
          const isSame = (Object.keys(next) as (keyof typeof next)[]).every(
            (key) => before[key] === next[key],
          );
          return isSame ? before : next;
        }),
      measureDock: (dockHeight: number) =>
        setDockExtraHeight(Math.max(0, Math.round(dockHeight - USUAL_DOCK_HEIGHT))),
    }),
    [width, height, isPortrait, topInset, bottomInset],
  );

  const room = useMemo(() => {
    const target = targetTableHeight({ width, height, topInset });
    // A measure from before the phone was turned says nothing any more.
    const measured = felt.isPortrait === isPortrait ? felt : NO_SIZE;
    return {
      isMeasured: measured.width > 0 && (!isPortrait || dockExtraHeight !== null),
      tableHeight: isPortrait && measured.height > target / 2 ? measured.height : target,
      feltWidth: measured.width,
      dockExtraHeight: dockExtraHeight ?? 0,
    };
  }, [width, height, isPortrait, topInset, felt, dockExtraHeight]);

  return (
    <LayoutContext value={layout}>
      <BoardRoomContext value={room}>{children}</BoardRoomContext>
    </LayoutContext>
  );
}

function given<Value>(value: Value | null): Value {
  if (!value) throw new Error('There is no table layout around this view');
  return value;
}

export const useTableLayout = (): TableLayout => given(useContext(LayoutContext));
export const useBoardRoom = (): BoardRoom => given(useContext(BoardRoomContext));
