/*
 * Manages the teams that chats are routed to, with the priority of each member. Changing anything
 * takes an admin, while reading doesn't. The three changing actions keep one order: change
 * `teams`, call `listTeamsOfMembers` so that the members' side follows, then push.
 */
import { type ChattingTeam, GroupAgentPriority } from "@/services/configuration/configuration.types";
import { type Fields, getChoice, getNumber, getOptionalObject, getOptionalText, getText } from "../../../fields";
import { ServiceError } from "../../../service-error";
import type { State } from "../../../workspace/state";
import { listTeamsOfMembers } from "../../../workspace/team-members";
import type { Actions } from "../actions";
import { requireAdmin } from "../permissions";

/** The team that everybody's chats fall back to. */
const GENERAL = 0;

export function createGroupActions(state: State): Actions {
  function findTeam(body: Fields): ChattingTeam {
    const id = getNumber(body, "id");
    const team = state.workspace.teams.find((candidate) => candidate.id === id);
    // Has an error type of its own, `group_not_found`, unlike the general `notFound`.
    if (!team) throw new ServiceError("group_not_found", "Group not found", { status: 404 });
    return team;
  }

  function readPriorities(body: Fields): ChattingTeam["agent_priorities"] {
    const priorities = getOptionalObject(body, "agent_priorities");
    return (
      priorities &&
      Object.fromEntries(
        Object.keys(priorities).map((id) => [
          id.includes("@") ? id.toLowerCase() : id,
          getChoice(priorities, id, Object.values(GroupAgentPriority)),
        ]),
      )
    );
  }

  return {
    list_groups: () => state.workspace.teams,
    get_group: findTeam,

    create_group(body, caller) {
      requireAdmin(caller);
      const { teams } = state.workspace;
      // With teams 0 and 3 the new one gets 4. `Math.max` has no fallback for an empty list, so it
      // relies on the general team, which `delete_group` never removes.
      const team: ChattingTeam = {
        id: Math.max(...teams.map(({ id }) => id)) + 1,
        name: getText(body, "name"),
        agent_priorities: readPriorities(body) ?? {},
        routing_status: "online",
      };
      teams.push(team);
      listTeamsOfMembers(state.workspace);
      state.pushes.send("group_created", team);
      return { id: team.id };
    },

    update_group(body, caller) {
      requireAdmin(caller);
      const team = findTeam(body);
      team.name = getOptionalText(body, "name") ?? team.name;
      // Given priorities replace the old ones as a whole: whoever isn't named in them is no longer
      // in the team. Without them the members stay.
      team.agent_priorities = readPriorities(body) ?? team.agent_priorities;
      listTeamsOfMembers(state.workspace);
      state.pushes.send("group_updated", team);
    },

    delete_group(body, caller) {
      requireAdmin(caller);
      const team = findTeam(body);
      // Stands before any change, so a refused request leaves the teams untouched.
      if (team.id === GENERAL) {
        throw new ServiceError("authorization", "The general team can't be deleted", { status: 403 });
      }
      const { workspace } = state;
      workspace.teams = workspace.teams.filter((other) => other !== team);
      listTeamsOfMembers(workspace);
      state.pushes.send("group_deleted", { id: team.id });
    },
  };
}
