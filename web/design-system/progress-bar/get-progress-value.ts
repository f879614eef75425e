export type ProgressStatus = "normal" | "success" | "error";
export type ProgressSize = "small" | "medium" | "large";

/** The whole percentage to show: an error always stands at 0. */
export function getProgressValue(status: ProgressStatus, value = 0): number {
  if (status === "error" || Number.isNaN(value)) return 0;
  return Math.min(100, Math.max(0, Math.trunc(value)));
}
