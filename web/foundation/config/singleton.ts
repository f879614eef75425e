/** Wraps a factory so that its instance is made on first use and shared from then on. */
export function singleton<T>(factory: () => T): () => T {
  let instance: T | null = null;
  return () => {
    instance ??= factory();
    return instance;
  };
}
