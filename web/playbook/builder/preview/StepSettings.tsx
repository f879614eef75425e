/*
 * Turns a step's parameters into one line of readable names for the preview. Ticket steps resolve
 * names from whole lists and suspend for them, while chat steps look up a single team or agent by
 * id. Both fall back to the application's name when there is nothing to show.
 */
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { useSuspenseFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { ChatActionKey } from "@/services/workflows/catalogue-keys";
import type { WorkflowTask } from "@/services/workflows/workflows-api.types";
import { getTicketSkillActionDetails } from "../../ticket-skill-action-details";

interface StepSettingsProps {
  task: WorkflowTask;
  /** The step's application, which shows for a step without settings. */
  appName: string;
}

/** Suspends until the names are loaded. */
export function TicketStepSettings({ task, appName }: StepSettingsProps) {
  const details = getTicketSkillActionDetails(task, {
    teammate: useSuspenseFernholtAgents(),
    team: ticketingTeams.useSuspenseAll(),
    tag: ticketTags.useSuspenseAll(),
  });
  // Array values are flattened before joining, so "Ann" and ["vip", "new"] give "Ann, vip, new".
  // No details give an empty string, which falls through to `appName`.
  return details.flatMap(([, value]) => value).join(", ") || appName;
}

export function ChatStepSettings({ task: { name, inputParameters }, appName }: StepSettingsProps) {
  const { tag, target } = (inputParameters?.params ?? {}) as {
    tag?: string;
    target?: { team_id?: number; agent_id?: string };
  };
  const teamId = target?.team_id;
  const { data: team } = groupQuery.useQuery(String(teamId), { enabled: teamId !== undefined });
  const { data: agent } = agentQuery.useQuery(target?.agent_id ?? "", { enabled: target?.agent_id !== undefined });
  // A tag step shows its tag as it stands. For other steps a loaded team wins over an agent, and
  // `appName` shows until one of them has a name.
  return (name === ChatActionKey.AddTag ? tag : (team ?? agent)?.name) || appName;
}
