import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import {
  applyOtpBackspaceOnEmpty,
  applyOtpCellInput,
  OTP_CELL_COUNT,
  type CodeCellsChange,
} from './codeCellRules';

const EMPTY_CELLS: readonly string[] = Array<string>(OTP_CELL_COUNT).fill('');

/** Holds a typed code, and leads the focus through its cells. */
export function useCodeCells(onTyped: () => void) {
  const [cells, setCells] = useState(EMPTY_CELLS);
  // Keys, autofill and the keyboard's "go" can come faster than the cells are drawn.
  const latest = useRef(cells);
  const inputs = useRef<(TextInput | null)[]>([]);

  const apply = (change: Pick<CodeCellsChange, 'focusIndex'> & { cells: readonly string[] }) => {
    latest.current = change.cells;
    setCells(change.cells);
    // Once the cells are drawn, but before another key can come: it has to meet the next cell.
    queueMicrotask(() => inputs.current[change.focusIndex]?.focus());
  };

  return {
    isComplete: cells.every((cell) => cell !== ''),
    readCode: () => latest.current.join(''),
    clear: () => apply({ cells: EMPTY_CELLS, focusIndex: 0 }),
    /** For `CodeCells`. */
    field: {
      cells,
      inputs,
      onType: (index: number, text: string) => {
        onTyped();
        apply(applyOtpCellInput(latest.current, index, text));
      },
      onBackspace: (index: number) => {
        const change = applyOtpBackspaceOnEmpty(latest.current, index);
        if (change) apply(change);
      },
    },
  };
}
