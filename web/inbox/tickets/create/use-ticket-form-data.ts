/*
 * Gathers what the ticket forms need into one object. The queries tell what is still loading or
 * has failed, while the lists come from hooks of their own. The two meet at the end: the object
 * exists only when no query lacks data.
 */
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsQuery, useFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { ticketFields } from "@/services/fernholt/custom-fields/custom-fields.list";
import type { FernholtAgent, TicketField, TicketingTeam, TicketTag } from "@/services/fernholt/help-desk.types";
import { licenseQuery } from "@/services/fernholt/licenses/licenses.get";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";

export interface TicketFormData {
  me: FernholtAgent;
  defaultTeamId: string;
  teams: readonly TicketingTeam[];
  agents: readonly FernholtAgent[];
  tags: readonly TicketTag[];
  fields: readonly TicketField[];
}

/** What a form that creates a ticket offers. `data` is absent until all of it has loaded. */
export function useTicketFormData() {
  const me = fernholtAgentQuery.useQuery(ME);
  // Before the agent has loaded, the key is the text "undefined"; `enabled` keeps it from being
  // requested.
  const license = licenseQuery.useQuery(String(me.data?.licenseID), { enabled: me.data !== undefined });
  const queries = [
    me,
    license,
    ticketingTeams.list.useQuery(),
    fernholtAgentsQuery.useQuery(),
    ticketTags.list.useQuery(),
    ticketFields.list.useQuery(),
  ];
  const records = {
    teams: ticketingTeams.useAll(),
    agents: useFernholtAgents(),
    tags: ticketTags.useAll(),
    fields: ticketFields.useAll(),
  };
  // A query that failed to refresh but still has older data isn't missing, so the form stays
  // usable.
  const missing = queries.filter(({ data }) => data === undefined);
  const failed = missing.filter(({ isError }) => isError);
  const data: TicketFormData | undefined =
    me.data && license.data && missing.length === 0
      ? { ...records, me: me.data, defaultTeamId: license.data.defaultTeamID }
      : undefined;
  // Only failed queries are refetched. If the agent's query failed, the license query was never
  // enabled and follows by itself.
  return { data, error: failed[0]?.error, retry: () => void Promise.all(failed.map((query) => query.refetch())) };
}
