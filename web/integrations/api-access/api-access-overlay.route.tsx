import { useLocation } from "react-router";
import { OverlayLayout } from "@/routing/overlay/OverlayLayout";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/** Shows a form over the whole window. Its record's list is where the path starts. */
export default function ApiAccessOverlay() {
  const listPath = useLocation().pathname.replace(/\/(new|[^/]+\/edit)$/, "");
  return <OverlayLayout listPath={listPath} />;
}
