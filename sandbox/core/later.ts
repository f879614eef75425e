import { setTimeout as wait } from "node:timers/promises";
import type { Backend } from "./backend";

/** Runs work that a real service does in the background. A reset in between drops it, and it never keeps Node alive. */
export function later(backend: Backend, delay: number, work: () => void): void {
  const { workspace } = backend;
  void wait(delay, undefined, { ref: false }).then(() => {
    if (backend.workspace === workspace) work();
  });
}
