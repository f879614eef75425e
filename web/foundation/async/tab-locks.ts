/** Browsers have locks only under HTTPS and on localhost. Elsewhere the work runs at once. */
const getLocks = () => navigator.locks as LockManager | undefined;

/** Runs the work, unless one with the same name is running, in this tab or another. Returns whether it did. */
export async function runUnlessRunning(name: string, work: () => Promise<void>): Promise<boolean> {
  async function run(lock: unknown): Promise<boolean> {
    if (lock) await work();
    return Boolean(lock);
  }
  return getLocks()?.request(name, { ifAvailable: true }, run) ?? run(true);
}

/** Runs the work once all of the same name has ended. A tab that is closed or reloaded ends its own. */
export async function runAfterOthers(name: string, work: () => Promise<void>): Promise<void> {
  await (getLocks()?.request(name, work) ?? work());
}
