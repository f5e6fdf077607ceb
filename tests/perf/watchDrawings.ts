/** What React brought onto the page in one go. */
export interface Drawing {
  /** Of the page's clock, in ms. */
  at: number;
  /** Components that came, and such as were drawn again. */
  fresh: number;
  again: number;
  /** What can be seen after it. */
  tilesOnBoard: number;
  tilesInHand: number;
}

interface Fiber {
  type: unknown;
  flags: number;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
}

/** Runs in the page: React tells its developer tools of every drawing, and so this list. */
export function watchDrawings(): void {
  const PERFORMED_WORK = 1;
  const drawings: Drawing[] = [];
  const count = (next: Fiber, drawing: Drawing): void => {
    const before = next.alternate;
    if (next.type !== null && typeof next.type !== 'string') {
      if (!before) drawing.fresh += 1;
      else if (next.flags & PERFORMED_WORK) drawing.again += 1;
    }
    // Below a component that kept its children nothing has changed.
    if (before && next.child === before.child) return;
    for (let child = next.child; child; child = child.sibling) count(child, drawing);
  };
  const tiles = (role: string) => document.querySelectorAll(`[role=${role}][data-testid=tile]`).length;
  Object.assign(window, {
    drawings,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      renderers: new Map(),
      inject: () => 1,
      onCommitFiberUnmount: () => undefined,
      onPostCommitFiberRoot: () => undefined,
      onCommitFiberRoot(_id: number, root: { current: Fiber }) {
        const seen = { tilesOnBoard: tiles('img'), tilesInHand: tiles('button') };
        const drawing = { at: performance.now(), fresh: 0, again: 0, ...seen };
        count(root.current, drawing);
        drawings.push(drawing);
      },
    },
  });
}

/** Runs in the page: gives the drawings since the last call. */
export const takeDrawings = (): Drawing[] =>
  (window as unknown as { drawings: Drawing[] }).drawings.splice(0);
