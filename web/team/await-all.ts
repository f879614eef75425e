/** Like `Promise.all`, but only fails once everything has ended, so that a retry knows what is left. */
export async function awaitAll(operations: unknown[]): Promise<void> {
  await Promise.allSettled(operations);
  await Promise.all(operations);
}
