/**
 * Runs requests one at a time. A request made while one is running replaces any that is waiting, so the last one wins.
 */
export function createLatestRequest<Value>(apply: (value: Value) => Promise<unknown>): (value: Value) => Promise<void> {
  let pending: { value: Value } | null = null;
  let isRunning = false;

  return async (value) => {
    pending = { value };
    if (isRunning) return;
    isRunning = true;
    try {
      while (pending) {
        const next: Value = pending.value;
        pending = null;
        await apply(next);
      }
    } finally {
      isRunning = false;
    }
  };
}
