/** Calls `operation` once for each key that `getKey` makes of the arguments. Never forgets a result. */
export function memoizeWith<Args extends unknown[], Result>(
  getKey: (...args: Args) => unknown,
  operation: (...args: Args) => Result,
): (...args: Args) => Result {
  const results = new Map<string, Result>();
  return (...args) => {
    const key = String(getKey(...args));
    if (!results.has(key)) results.set(key, operation(...args));
    return results.get(key) as Result;
  };
}

export function memoize<Args extends unknown[], Result>(
  operation: (...args: Args) => Result,
): (...args: Args) => Result {
  return memoizeWith((...args) => JSON.stringify(args), operation);
}
