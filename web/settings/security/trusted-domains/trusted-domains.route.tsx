/*
 * Serves the page for choosing which domains may host the chat widget; its title comes from the
 * handle, and RestrictSettings wraps the settings, so access is decided before they show.
 */
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { TrustedDomainsSettings } from "./TrustedDomainsSettings";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Trusted domains | Settings", description: "Choose which domains can host your chat widget." },
};

export default function TrustedDomainsPage() {
  return (
    <RestrictSettings>
      <TrustedDomainsSettings />
    </RestrictSettings>
  );
}
