import type { ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { reportModalFailure } from "./report-modal-failure";

/** Wraps a dialog whose code loads when it opens. If that fails, it says so and closes the dialog. */
export function LazyDialog({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  return <ContentBoundary onError={(error) => reportModalFailure(error, onClose)}>{children}</ContentBoundary>;
}
