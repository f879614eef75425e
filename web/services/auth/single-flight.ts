/** While the operation runs, further calls share its result; the next call after that starts it again. */
export function singleFlight<T>(operation: () => Promise<T>): () => Promise<T> {
  let pending: Promise<T> | null = null;
  return () => {
    pending ??= operation().finally(() => {
      pending = null;
    });
    return pending;
  };
}
