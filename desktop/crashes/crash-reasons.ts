import type { RenderProcessGoneDetails } from "electron";

/** A renderer that was killed externally also leaves a blank window. */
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
