/** Bounds a request in time: at the deadline, or when `outerSignal` says so, it is aborted and the promise rejects. */
export function requestDeadline<Result>(
  run: (signal: AbortSignal) => Promise<Result>,
  deadlineMs: number,
  outerSignal?: AbortSignal,
): Promise<Result> {
  return new Promise((resolve, reject) => {
    const controller = new AbortController();
    const cleanUp = () => {
      clearTimeout(timer);
      outerSignal?.removeEventListener('abort', abort);
    };
    const abort = () => {
      cleanUp();
      controller.abort();
      reject(new Error('Request deadline exceeded or cancelled'));
    };
    const timer = setTimeout(abort, deadlineMs);
    if (outerSignal?.aborted) return abort();
    outerSignal?.addEventListener('abort', abort);
    const attempt = async () => run(controller.signal);
    void attempt().then(resolve, reject).finally(cleanUp);
  });
}
