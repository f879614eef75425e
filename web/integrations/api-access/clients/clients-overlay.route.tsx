/*
 * Renders the overlay layout for client pages, with the OAuth clients list as its list path.
 */
import { ApiAccessPaths } from "@/foundation/paths/api-access-paths";
import { OverlayLayout } from "@/routing/overlay/OverlayLayout";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export default function ClientsOverlay() {
  return <OverlayLayout listPath={ApiAccessPaths.OAUTH_CLIENTS} />;
}
