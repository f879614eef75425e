import type { RenderProcessGoneDetails } from "electron";

/** A page whose process was taken from outside leaves an empty window as well. */
const CRASH_REASONS = [
  "abnormal-exit",
  "crashed",
  "integrity-failure",
  "killed",
  "launch-failed",
  "memory-eviction",
  "oom",
];

/** Whether a process ended by a fault; anything else is an ordinary exit. */
export const isCrash = (reason: RenderProcessGoneDetails["reason"]): boolean => CRASH_REASONS.includes(reason);
