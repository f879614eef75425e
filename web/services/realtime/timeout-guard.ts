import { type Deferred, deferred } from "@/foundation/async/promise-utils";

export class TimeoutError extends Error {
  override name = "TimeoutError";
}

/** A timeout for a single pending operation. */
export interface TimeoutGuard {
  /** Rejects with a `TimeoutError` unless `resolve` is called in time. */
  run: () => Promise<void>;
  resolve: () => void;
  /** Forgets the pending promise, which then never settles. */
  cancel: () => void;
}

export function createTimeoutGuard(duration: number): TimeoutGuard {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let waiter: Deferred<void> | null = null;

  function cancel(): void {
    clearTimeout(timer);
    waiter = null;
  }

  return {
    run() {
      cancel();
      const current = deferred();
      waiter = current;
      timer = setTimeout(() => {
        waiter = null;
        current.reject(new TimeoutError(`Timed out after ${duration}ms`));
      }, duration);
      return current.promise;
    },
    resolve() {
      const current = waiter;
      cancel();
      current?.resolve();
    },
    cancel,
  };
}
