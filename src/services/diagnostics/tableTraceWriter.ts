const SPACING_MS = 5000;

interface TableTraceWriter {
  /** Settles when what was recorded so far has been stored, or could not be. */
  writeNow(): Promise<void>;
  /** For what comes with every snapshot: one write for all that arrives within the spacing. */
  writeSpaced(): Promise<void>;
}

/** Decides when `store` runs: never twice at once, and what is recorded meanwhile goes into one more pass. */
export function createTableTraceWriter(store: () => Promise<void>): TableTraceWriter {
  let hasNews = false;
  let isWanted = false;
  let nextSpacedWriteAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let running: Promise<void> | null = null;

  async function storeWhileWanted(): Promise<void> {
    // Events recorded in the same step still go into this pass.
    await Promise.resolve();
    try {
      while (isWanted) {
        isWanted = false;
        hasNews = false;
        await store();
      }
    } catch {
      hasNews = true;
    }
    running = null;
  }

  function write(): Promise<void> {
    clearTimeout(timer);
    timer = undefined;
    if (hasNews) {
      nextSpacedWriteAt = Date.now() + SPACING_MS;
      isWanted = true;
      running ??= storeWhileWanted();
    }
    return running ?? Promise.resolve();
  }

  return {
    writeNow() {
      hasNews = true;
      return write();
    },
    writeSpaced() {
      hasNews = true;
      const wait = nextSpacedWriteAt - Date.now();
      if (wait <= 0) return write();
      timer ??= setTimeout(() => void write(), wait);
      return Promise.resolve();
    },
  };
}
