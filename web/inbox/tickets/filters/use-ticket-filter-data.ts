/*
 * Combines several service queries into one object of agents, teams, tags, languages and sources,
 * with details of the current agent. Languages and sources are empty until their data arrives, and
 * a flag tells whether something is still missing.
 */
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsQuery, useFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { applicationSettingsQuery } from "@/services/fernholt/application-settings.get";
import { useLicense } from "@/services/fernholt/licenses/use-license";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";

/**
 * One shared array keeps the fallback's identity the same between renders.
 */
const NONE: never[] = [];

export type TicketFilterData = ReturnType<typeof useTicketFilterData>;

/** The records that the filter chips and a view's summary offer and name. Doesn't suspend. */
export function useTicketFilterData() {
  // Used only for the loading flag, as the agents themselves come from `useFernholtAgents`.
  const agentIds = fernholtAgentsQuery.useQuery().data;
  const teamIds = ticketingTeams.list.useQuery().data;
  const tagIds = ticketTags.list.useQuery().data;
  const settings = applicationSettingsQuery.useQuery().data;
  const me = fernholtAgentQuery.useQuery(ME).data;
  const license = useLicense();
  // An empty list is truthy, so having no tags still counts as loaded.
  return {
    agents: useFernholtAgents(),
    teams: ticketingTeams.useRecords(teamIds),
    tags: ticketTags.useRecords(tagIds),
    availableLanguages: settings?.detectedLanguages ?? {},
    detectedLanguages: license?.detectedLanguages ?? NONE,
    availableSources: license?.availableSources ?? NONE,
    displayLoadingState: !(agentIds && teamIds && tagIds && settings && me && license),
    currentAgentId: me?.ID,
    currentAgentTeamIds: me?.teamIDs,
  };
}
