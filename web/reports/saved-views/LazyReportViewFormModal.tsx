import { lazy } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import type { ReportViewFormModalProps } from "./ReportViewFormModal";

const ReportViewFormModal = lazy(async () => ({
  default: (await import("./ReportViewFormModal")).ReportViewFormModal,
}));

/** Keeps the form libraries out of every report's first visit. */
export function LazyReportViewFormModal(props: ReportViewFormModalProps) {
  return (
    <ContentBoundary>
      <ReportViewFormModal {...props} />
    </ContentBoundary>
  );
}
