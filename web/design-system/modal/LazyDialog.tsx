import type { ReactNode } from "react";
import { logError } from "@/foundation/observability/log-error";
import { ContentBoundary } from "../content-boundary/ContentBoundary";
import { BusyPlace } from "../focus/BusyPlace";
import { showToast } from "../toast/toasts";

interface LazyDialogProps {
  onClose: () => void;
  errorMessage?: string;
  children: ReactNode;
}

/**
 * Wraps a dialog whose code or data loads when it opens. Meanwhile no key acts on the page. If
 * that fails, it says so and closes the dialog.
 */
export function LazyDialog({ onClose, errorMessage = "Something went wrong. Try again.", children }: LazyDialogProps) {
  function handleError(error: unknown): void {
    logError("Failed to open a dialog:", error);
    showToast({ kind: "error", content: errorMessage });
    onClose();
  }
  return (
    <ContentBoundary loadingFallback={<BusyPlace onEscape={onClose} />} onError={handleError}>
      {children}
    </ContentBoundary>
  );
}
