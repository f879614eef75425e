import type { ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";

/** Wraps a dialog whose code loads when it opens. If that fails, it says so and closes the dialog. */
export function LazyDialog({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  function handleFailure(error: unknown): void {
    logError("Failed to open a ticket dialog:", error);
    showToast({ kind: "error", content: "Something went wrong. Try again." });
    onClose();
  }
  return <ContentBoundary onError={handleFailure}>{children}</ContentBoundary>;
}
