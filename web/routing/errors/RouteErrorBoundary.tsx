import { useRouteError } from "react-router";
import { ErrorBoundary } from "./ErrorBoundary";

/** For routes that export it as their `ErrorBoundary`. */
export function RouteErrorBoundary() {
  return <ErrorBoundary error={useRouteError()} />;
}
