/*
 * Reduces the edited form values to a partial update holding just the fields that differ from the
 * saved ones. Untouched fields stay absent from the payload, and the agents are fetched only if
 * the members were edited.
 */
import { isEqual } from "es-toolkit";
import { toReplyAddressID } from "@/channels/email/replying/ReplyAddressRow";
import { rebaseEdits } from "@/foundation/changes/apply-changes";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsQuery } from "@/services/fernholt/agents/agents.list";
import type { TicketingTeam } from "@/services/fernholt/help-desk.types";
import type { TicketingTeamChanges } from "@/services/fernholt/teams/teams.instance";
import type { TicketingTeamValues } from "../team-schemas";
import { getAssignments } from "./use-ticketing-teams";

/** The changed fields of a team. It reads the members again, to keep what a colleague has changed among them. */
export async function ticketingTeamUpdatePayload(
  team: TicketingTeam,
  saved: TicketingTeamValues,
  values: TicketingTeamValues,
): Promise<TicketingTeamChanges> {
  // Deep equality matters for `teammates`, an object that is rebuilt on each edit: switching
  // somebody off and on again counts as no change.
  const hasChanged = (field: keyof TicketingTeamValues) => !isEqual(values[field], saved[field]);
  const { name, replyName, replyAddressId, teammates, ...notifications } = values;
  const payload: TicketingTeamChanges = {};
  if (hasChanged("name")) payload.name = name;
  if (hasChanged("replyName")) payload.replyName = replyName;
  if (hasChanged("replyAddressId")) payload.replyAddressID = toReplyAddressID(replyAddressId);
  // Settings go out whole: one changed flag sends both, on top of the team's other settings.
  if (hasChanged("notifyTeamAboutRequestersActivity") || hasChanged("notifyTeamAboutAssignedTicket"))
    payload.settings = { ...team.settings, ...notifications };
  if (hasChanged("teammates")) {
    // The fetch yields ids, and those without a readable agent are dropped by the empty array.
    const agents = (await fernholtAgentsQuery.fetch()).flatMap((id) => fernholtAgentQuery.read(id) ?? []);
    const members = rebaseEdits(saved.teammates, teammates, getAssignments(agents, team.ID));
    // Members `{ a: true, b: false }` become agentIDs [a, b] and autoassignmentAgentIDs [a].
    payload.agentIDs = Object.keys(members);
    payload.autoassignmentAgentIDs = payload.agentIDs.filter((id) => members[id]);
  }
  return payload;
}
