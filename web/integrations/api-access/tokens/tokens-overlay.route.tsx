/*
 * Wraps the token overlays in the shared layout, with the personal access tokens page as their
 * list.
 */
import { ApiAccessPaths } from "@/foundation/paths/api-access-paths";
import { OverlayLayout } from "@/routing/overlay/OverlayLayout";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export default function TokensOverlay() {
  return <OverlayLayout listPath={ApiAccessPaths.PERSONAL_ACCESS_TOKENS} />;
}
