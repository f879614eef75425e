/*
 * Route module that shows the banned customers page inside the settings access check, and supplies
 * the page title, the description and the error boundary.
 */
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { BannedCustomersPage } from "./BannedCustomersPage";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Banned customers | Settings", description: "Manage who is kept out of your chat widget." },
};

export default function BannedCustomersLayout() {
  return (
    <RestrictSettings>
      <BannedCustomersPage />
    </RestrictSettings>
  );
}
