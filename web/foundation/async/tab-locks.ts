/** Browsers have locks only under HTTPS and on localhost. Elsewhere the work runs at once. */
const getLocks = () => navigator.locks as LockManager | undefined;

/** Runs the work, unless one with the same name is running, in this tab or another. */
export async function runUnlessRunning(name: string, work: () => Promise<void>): Promise<void> {
  const locks = getLocks();
  if (!locks) return work();
  await locks.request(name, { ifAvailable: true }, (lock) => lock && work());
}

/** Runs the work once all of the same name has ended. A tab that is closed or reloaded ends its own. */
export async function runAfterOthers(name: string, work: () => Promise<void>): Promise<void> {
  await (getLocks()?.request(name, work) ?? work());
}
