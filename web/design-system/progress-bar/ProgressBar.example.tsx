/*
 * Shows the progress bar in each size and in each status.
 */
import { ProgressBar } from "./ProgressBar";

export function Sizes() {
  return (["small", "medium", "large"] as const).map((size) => (
    <ProgressBar key={size} size={size} percent={62} aria-label="Upload" style={{ marginBottom: 16 }} />
  ));
}

export function Statuses() {
  // Error gets 100 as well, yet its bar stays empty, as getProgressValue turns that status into 0.
  return (["normal", "success", "error"] as const).map((status) => (
    <ProgressBar
      key={status}
      status={status}
      percent={status === "normal" ? 35 : 100}
      aria-label="Import"
      style={{ marginBottom: 16 }}
    />
  ));
}
