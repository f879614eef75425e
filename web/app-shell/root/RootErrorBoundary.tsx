import { useRouteError } from "react-router";
import { ErrorBoundary as ErrorBoundaryPage } from "@/routing/errors/ErrorBoundary";

/** Covers the whole window: everything that no screen has caught ends here. */
export function ErrorBoundary() {
  return <ErrorBoundaryPage isMainView error={useRouteError()} />;
}
