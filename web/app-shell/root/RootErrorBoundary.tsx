import { useRouteError } from "react-router";
import { ErrorBoundary as ErrorBoundaryPage } from "@/routing/errors/ErrorBoundary";
import { DocumentMeta } from "@/routing/titles/PageMeta";
import { DEFAULT_PAGE_TITLE } from "@/routing/titles/page-titles";

/** Covers the whole window: everything that no screen has caught ends here. */
export function ErrorBoundary() {
  return (
    <>
      <DocumentMeta {...DEFAULT_PAGE_TITLE} />
      <ErrorBoundaryPage isMainView error={useRouteError()} />
    </>
  );
}
