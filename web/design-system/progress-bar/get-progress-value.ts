export type ProgressStatus = "normal" | "success" | "error";
export type ProgressSize = "small" | "medium" | "large";

/** The integer percentage to show; always 0 for an error. */
export function getProgressValue(status: ProgressStatus, value = 0): number {
  if (status === "error" || Number.isNaN(value)) return 0;
  return Math.min(100, Math.max(0, Math.trunc(value)));
}
