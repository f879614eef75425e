/*
 * Binds the shared redirect layout to the settings paths and exports the error boundary.
 */
import { PlacementRedirectLayout } from "./PlacementRedirectLayout";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export default function SettingsPlacementRedirectLayout() {
  return <PlacementRedirectLayout isInSettings />;
}
