/*
 * Supplies the domains tab to the router, with a loader that starts three requests and returns
 * without waiting for them.
 */
import { emailDomains } from "@/services/fernholt/domains/domains.list";
import { licensesQuery } from "@/services/fernholt/licenses/licenses.list";
import { replyAddresses } from "@/services/fernholt/reply-addresses/reply-addresses.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { DomainsTab as default } from "./DomainsTab";

/** Starts the requests side by side; the page shows its skeleton meanwhile. */
export function loader(): null {
  // Without the permission no request is sent, yet the navigation goes on, as null is no redirect.
  if (lacksPermission(Permission.ManageEmailSettings)) return null;
  for (const query of [emailDomains.list, replyAddresses.list, licensesQuery]) void query.prefetch();
  return null;
}
