/*
 * Wraps the view form in a component whose module is imported on demand, and hands the close
 * callback to both the surrounding dialog and the form.
 */
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { ReportViewFormModalProps } from "./ReportViewFormModal";

const ReportViewFormModal = lazyWithRetry(async () => (await import("./ReportViewFormModal")).ReportViewFormModal);

/** Keeps the form libraries out of every report's first visit. */
export function LazyReportViewFormModal(props: ReportViewFormModalProps) {
  return (
    <LazyDialog onClose={props.onClose}>
      <ReportViewFormModal {...props} />
    </LazyDialog>
  );
}
