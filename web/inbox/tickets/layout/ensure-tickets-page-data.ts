import type { LoaderFunctionArgs, ShouldRevalidateFunctionArgs } from "react-router";
import { accountQuery } from "@/services/accounts/accounts.get";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents/internal-agents.list";
import { authService } from "@/services/auth/auth.instance";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsQuery } from "@/services/fernholt/agents/agents.list";
import { applicationSettingsQuery } from "@/services/fernholt/application-settings.get";
import { customFieldsQuery } from "@/services/fernholt/custom-fields/custom-fields.list";
import { licenseQuery } from "@/services/fernholt/licenses/licenses.get";
import { replyAddresses } from "@/services/fernholt/reply-addresses/reply-addresses.list";
import { ticketRules } from "@/services/fernholt/rules/rules.list";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { ensureTicket } from "@/services/fernholt/tickets/tickets.get";
import { lacksPermission, Permission } from "@/services/permissions/permissions";

async function ensureLicense(): Promise<void> {
  const { account_id } = await accountQuery.ensure();
  const [agent] = await Promise.all([fernholtAgentQuery.ensure(account_id), fernholtAgentQuery.ensure()]);
  await licenseQuery.ensure(String(agent.licenseID));
}

/** Loads the records that every ticket refers to. Never rejects. */
export const ensureHelpDeskData = () =>
  Promise.allSettled([
    ensureLicense(),
    ticketingTeams.list.ensure(),
    fernholtAgentsQuery.ensure(),
    replyAddresses.list.ensure(),
    customFieldsQuery.ensure(),
    ticketTags.list.ensure(),
    ticketRules.list.ensure(),
    applicationSettingsQuery.ensure(),
  ]);

/** Loads what a ticket's screen needs. Never rejects: a failure surfaces when the screen runs the same query. */
export async function ensureTicketsPageData(ticketID: string): Promise<void> {
  await Promise.allSettled([
    ensureTicket(ticketID).then((ticket) => ticketingTeams.record.ensure(ticket.assignment.team.ID)),
    ensureHelpDeskData(),
  ]);
}

export async function ticketLoader({ params }: LoaderFunctionArgs): Promise<null> {
  if (!params.ticketId || lacksPermission(Permission.TicketingModuleAccess) || !(await authService().getAccessToken()))
    return null;
  // It decides on the first tool of the reply box.
  void internalAgentsQuery.prefetch();
  // A ticket opens at once, from its list's copy or with a skeleton.
  void ensureTicketsPageData(params.ticketId);
  return null;
}

/** Filters and search change the URL too, but not the ticket. */
export const hasTicketChanged = ({ currentParams, nextParams }: ShouldRevalidateFunctionArgs): boolean =>
  currentParams.ticketId !== nextParams.ticketId;
