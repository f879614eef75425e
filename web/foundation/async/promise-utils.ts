export interface BackoffOptions {
  min?: number;
  max?: number;
  /** The fraction of each delay that is randomized, so that clients don't all retry at once. */
  jitter?: number;
}

export interface Backoff {
  /** The next delay in milliseconds, twice as long each time and never above `max`. */
  duration: () => number;
  reset: () => void;
}

export function createBackoff({ min = 1000, max = 5000, jitter = 0.5 }: BackoffOptions = {}): Backoff {
  let attempt = 0;
  return {
    duration() {
      // Cap before adding jitter; otherwise all long delays would be equal.
      const delay = Math.min(min * 2 ** attempt++, max);
      const shortest = Math.max(0, delay * (1 - jitter));
      const longest = Math.min(max, delay * (1 + jitter));
      return Math.trunc(shortest + Math.random() * (longest - shortest));
    },
    reset() {
      attempt = 0;
    },
  };
}

export interface Deferred<T> {
  promise: Promise<T>;
  resolve: (value: T | PromiseLike<T>) => void;
  reject: (reason?: unknown) => void;
}

/** A promise with its `resolve` and `reject` exposed. */
export function deferred<T = void>(): Deferred<T> {
  let resolve!: Deferred<T>["resolve"];
  let reject!: Deferred<T>["reject"];
  const promise = new Promise<T>((onResolve, onReject) => {
    resolve = onResolve;
    reject = onReject;
  });
  return { promise, resolve, reject };
}

export function sleep(milliseconds = 0): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

export interface RetryOptions {
  retriesCount?: number;
  minTime?: number;
  maxTime?: number;
}

export async function retry<T>(
  operation: () => Promise<T>,
  { retriesCount = Number.POSITIVE_INFINITY, minTime = 100, maxTime = 10_000 }: RetryOptions = {},
): Promise<T> {
  const backoff = createBackoff({ min: minTime, max: maxTime, jitter: 0 });
  for (let retries = 0; ; retries++) {
    try {
      return await operation();
    } catch {
      if (retries >= retriesCount) throw new Error(`Maximum retries count (${retriesCount}) reached`);
      await sleep(backoff.duration());
    }
  }
}
