import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";

/** For the boundary around a lazy dialog: reports that it failed to load or render, and closes it. */
export function reportModalFailure(error: unknown, close: () => void): void {
  logError("Failed to open a ticket dialog:", error);
  showToast({ kind: "error", content: "Something went wrong. Try again." });
  close();
}
