import type { RenderProcessGoneDetails } from "electron";

const CRASH_REASONS = ["abnormal-exit", "crashed", "oom", "launch-failed", "integrity-failure"];

/** Whether a process ended by a fault; anything else is an ordinary exit. */
export const isCrash = (reason: RenderProcessGoneDetails["reason"]): boolean => CRASH_REASONS.includes(reason);
