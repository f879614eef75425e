/**
 * Applies requests one after another. What is asked for while one is under way replaces whatever else waits, so
 * that the last wish is the one that stays.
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
