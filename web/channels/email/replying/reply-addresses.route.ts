/*
 * Defines the route of the reply addresses tab: its page, its error boundary and a loader that
 * warms the queries the tab and its dialog read. The domain list is there for the dialog's form.
 */
import { emailDomains } from "@/services/fernholt/domains/domains.list";
import { licensesQuery } from "@/services/fernholt/licenses/licenses.list";
import { replyAddresses } from "@/services/fernholt/reply-addresses/reply-addresses.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { ReplyAddressesTab as default } from "./ReplyAddressesTab";

/** Starts the requests side by side; the page shows its skeleton meanwhile. */
export function loader(): null {
  // Users who lack the permission trigger none of these requests.
  if (lacksPermission(Permission.ManageEmailSettings)) return null;
  for (const query of [replyAddresses.list, ticketingTeams.list, emailDomains.list, licensesQuery])
    void query.prefetch();
  return null;
}
