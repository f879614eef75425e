/** Browsers have locks only under HTTPS and on localhost. Elsewhere the work runs at once. */
const getLocks = () => navigator.locks as LockManager | undefined;

/** Runs the work once all of the same name has ended. A tab that is closed or reloaded ends its own. */
export async function runAfterOthers(name: string, work: () => Promise<void>): Promise<void> {
  await (getLocks()?.request(name, work) ?? work());
}
