import { z } from "zod";
import { type ChattingTeam, GroupAgentPriority } from "@/services/configuration/configuration.types";
import { wire } from "../../core/endpoint";
import { nextNumericId } from "../../core/ids";
import { forbidden, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { configurationAction, requireChatAdmin } from "../../services/quintaro";
import { memberId } from "./member-fields";
import { Team } from "./sample";
import { listTeamsOfMembers } from "./team-members";
import { updateTeamStatuses } from "./team-status";

const byId = z.object({ id: z.int() });
const teamFields = z
  .object({ name: z.string(), agent_priorities: z.record(memberId, z.enum(GroupAgentPriority)) })
  .partial();

function findTeam({ teams }: Workspace, id: number): ChattingTeam {
  const team = teams.find((candidate) => candidate.id === id);
  if (!team) throw new ServiceError("group_not_found", "Group not found", { status: 404 });
  return team;
}

export const endpoints = [
  configurationAction("list_groups", { response: wire<ChattingTeam[]>(), handle: ({ workspace }) => workspace.teams }),

  configurationAction("get_group", {
    body: byId,
    response: wire<ChattingTeam>(),
    handle: ({ workspace, body }) => findTeam(workspace, body.id),
  }),

  configurationAction("create_group", {
    authorize: requireChatAdmin,
    body: teamFields.required({ name: true }),
    response: wire<{ id: number }>(),
    handle({ backend, workspace, pushes, body }) {
      const id = nextNumericId(workspace.teams);
      const team: ChattingTeam = { id, agent_priorities: {}, routing_status: "online", ...body };
      workspace.teams.push(team);
      listTeamsOfMembers(workspace);
      pushes.send("group_created", team);
      updateTeamStatuses(backend);
      return { id };
    },
  }),

  configurationAction("update_group", {
    authorize: requireChatAdmin,
    body: teamFields.extend({ ...byId.shape, language_code: z.string().optional() }),
    handle({ backend, workspace, pushes, body }) {
      const team = Object.assign(findTeam(workspace, body.id), body);
      listTeamsOfMembers(workspace);
      pushes.send("group_updated", team);
      updateTeamStatuses(backend);
    },
  }),

  configurationAction("delete_group", {
    authorize: requireChatAdmin,
    body: byId,
    handle({ workspace, pushes, body }) {
      const team = findTeam(workspace, body.id);
      if (team.id === Team.General) throw forbidden("The general team can't be deleted");
      workspace.teams = workspace.teams.filter((other) => other !== team);
      workspace.teamProperties.delete(team.id);
      workspace.cannedResponses = workspace.cannedResponses.filter(({ group_id }) => group_id !== team.id);
      workspace.tags = workspace.tags
        .map((tag) => ({ ...tag, group_ids: tag.group_ids.filter((id) => id !== team.id) }))
        .filter(({ group_ids }) => group_ids.length > 0);
      listTeamsOfMembers(workspace);
      pushes.send("group_deleted", { id: team.id });
    },
  }),
];
