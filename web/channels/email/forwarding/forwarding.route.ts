import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsQuery } from "@/services/fernholt/agents/agents.list";
import { licensesQuery } from "@/services/fernholt/licenses/licenses.list";
import { nextMailboxNameQuery } from "@/services/fernholt/mailboxes/mailboxes.get-next-name";
import { mailboxes } from "@/services/fernholt/mailboxes/mailboxes.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { ForwardingTab as default } from "./ForwardingTab";

/** Waits for the set-up dialog's data, since other screens arrive with it open. A prefetch never fails. */
export async function loader(): Promise<null> {
  if (lacksPermission(Permission.ManageEmailSettings)) return null;
  void licensesQuery.prefetch();
  void mailboxes.list.prefetch();
  await Promise.all([
    nextMailboxNameQuery.prefetch(),
    ticketingTeams.list.prefetch(),
    fernholtAgentsQuery.prefetch(),
    fernholtAgentQuery.prefetch(ME),
  ]);
  return null;
}
