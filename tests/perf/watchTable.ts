/** What the page notes for the measurements; all times in ms. */
export interface TableWatch {
  /** From the arrival of a state to the frame that shows its new tile. */
  states: number[];
  /** From the server's word that there is a match to the frame with felt and hand. */
  entry?: number;
}

/** Runs in the page, before the app. */
export function watchTable(): void {
  const watch: TableWatch = { states: [] };
  Object.assign(window, { watch });
  const tilesOnBoard = () => document.querySelectorAll('[role=img][data-testid=tile]').length;

  /** A message comes after the frame has been drawn. */
  const afterFrame = (act: () => void) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = act;
    port2.postMessage(null);
  };

  let lastArrival = 0;
  const noteState = () => {
    const arrivedAt = performance.now();
    lastArrival = arrivedAt;
    const before = tilesOnBoard();
    const look = () => {
      if (tilesOnBoard() > before) afterFrame(() => void watch.states.push(performance.now() - arrivedAt));
      // Not every state brings a tile; the next one is not this one's.
      else if (arrivedAt === lastArrival) requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  };
  const Heard = class extends WebSocket {
    constructor(url: string, protocols?: string) {
      super(url, protocols);
      this.addEventListener('message', ({ data }) => {
        if (String(data).includes('"game:state"')) noteState();
      });
    }
  };
  Object.assign(window, { WebSocket: Heard });

  const isVisible = (element: Element | null): boolean => {
    for (let opacity = 1; element; element = element.parentElement) {
      opacity *= Number(getComputedStyle(element).opacity);
      if (opacity < 0.1) return false;
    }
    return true;
  };
  const lookForTable = () => {
    const pictures = [...document.querySelectorAll('img')];
    const felt = pictures.find(({ src }) => src.includes('table-felt'));
    const tile = document.querySelector('[role=button][data-testid=tile]');
    if (!felt?.complete || !tile || !isVisible(tile)) return void requestAnimationFrame(lookForTable);
    const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const told = answers.filter(({ name }) => name.includes('/game/active')).at(-1)?.responseEnd ?? NaN;
    afterFrame(() => {
      watch.entry = performance.now() - told;
    });
  };
  requestAnimationFrame(lookForTable);
}
