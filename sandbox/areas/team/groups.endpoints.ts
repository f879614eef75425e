/*
 * Lists, creates, changes and deletes teams. Membership is edited here in a team's
 * agent_priorities; listTeamsOfMembers then brings the members' own lists in line before the
 * pushes go out, and updateTeamStatuses runs last. Deletion does the most work, because chats,
 * greetings, routing, skills, tags and members may still refer to the team: giveToGeneralTeam
 * redirects the references, and adoptMembers takes in whoever needs a new team.
 */
import { uniq } from "es-toolkit";
import { z } from "zod";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { type ChattingTeam, GroupAgentPriority } from "@/services/configuration/configuration.types";
import { ChatsPropertyName } from "@/services/configuration/properties/property-names";
import type { Backend } from "../../core/backend";
import { wire } from "../../core/endpoint";
import { forbidden, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { configurationAction, requireChatAdmin } from "../../services/quintaro";
import { getThreads } from "../chats/stored-chat";
import { changeSteps } from "../workflows/outdated-skills";
import { memberId } from "./member-fields";
import { Team } from "./sample";
import { listTeamsOfMembers } from "./team-members";
import { updateTeamStatuses } from "./team-status";
import { getTeamIds } from "./teammates";

const byId = z.object({ id: z.int() });
/**
 * Optional throughout, so that an update may send a single field. create_group makes the name
 * required again.
 */
const teamFields = z
  .object({ name: z.string(), agent_priorities: z.record(memberId, z.enum(GroupAgentPriority)) })
  .partial();

function findTeam({ teams }: Workspace, id: number): ChattingTeam {
  const team = teams.find((candidate) => candidate.id === id);
  if (!team) throw new ServiceError("group_not_found", "Group not found", { status: 404 });
  return team;
}

/** Customers and campaigns outlive their team. Routing rules show that it is gone, and pass over it by themselves. */
function giveToGeneralTeam({ workspace, pushes }: Backend, teamId: number): void {
  // The general team may already be in the list, hence uniq: with teamId 4, [4, 0, 2] becomes [0,
  // 0, 2] and then [0, 2].
  const replace = (ids: number[]) => uniq(ids.map((id) => (id === teamId ? Team.General : id)));
  for (const chat of workspace.chats.values()) {
    // Threads are handled before the check on the chat, since an older thread may name the team
    // when the chat's own access doesn't.
    for (const thread of getThreads(chat)) thread.access = { group_ids: replace(thread.access.group_ids) };
    if (!chat.access.group_ids.includes(teamId)) continue;
    chat.access = { group_ids: replace(chat.access.group_ids) };
    // The access of a closed chat changes without a push.
    if (chat.thread.active) pushes.send("chat_access_updated", { id: chat.id, access: chat.access });
  }
  for (const greeting of workspace.greetings) if (greeting.group === teamId) greeting.group = Team.General;
  for (const routing of Object.values(workspace.channelRouting))
    if (routing.fallbackTeamId === teamId) routing.fallbackTeamId = Team.General;
  const { chats = {} } = workspace.licenseProperties;
  if (chats[ChatsPropertyName.DEFAULT_GROUP_ID] === teamId) chats[ChatsPropertyName.DEFAULT_GROUP_ID] = Team.General;
  changeSteps(workspace, ({ target }) => {
    if (target?.team_id === teamId) target.team_id = Team.General;
  });
  for (const { skills } of workspace.aiAgents) {
    const transfer = skills[AiAgentSkillSlug.TransferToHumanExpert]?.settings;
    // An AI agent's transfer skill loses its target instead of getting the general team.
    if (transfer?.target_group === teamId) transfer.target_group = null;
  }
}

/** An AI agent has no push but its bot's, and is shown with its teams. */
function pushBots({ workspace, pushes }: Backend, priorities: ChattingTeam["agent_priorities"] = {}): void {
  for (const bot of workspace.bots) if (bot.id in priorities) pushes.send("bot_updated", bot);
}

/** Whoever was only in a deleted team would get no more customers. They join the general one, as every AI agent does. */
function adoptMembers(backend: Backend, { agent_priorities = {} }: ChattingTeam): void {
  const { workspace, pushes } = backend;
  const general = findTeam(workspace, Team.General);
  const isAiAgent = (memberId: string) =>
    workspace.aiAgents.some(({ platform_bot_id }) => platform_bot_id === memberId);
  // The deleted team must be out of workspace.teams by now, or its members would still seem to
  // have one. AI agents join even if they have other teams left.
  const joining = Object.entries(agent_priorities).filter(
    ([id]) => isAiAgent(id) || getTeamIds(workspace, id).length === 0,
  );
  // Joining members bring their priority from the deleted team, but entries of the general team
  // come last and win: someone who is "first" there and "last" here stays "last".
  general.agent_priorities = { ...Object.fromEntries(joining), ...general.agent_priorities };
  // Has to run before pushBots, because bot_updated carries the bot together with its teams.
  listTeamsOfMembers(workspace);
  pushes.send("group_updated", general);
  pushBots(backend, agent_priorities);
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
      // The id of a deleted team is not used again, or the new one would inherit its forms and routing rules.
      const id = ++workspace.lastTeamId;
      // The body comes last, so its agent_priorities replace the empty default.
      const team: ChattingTeam = { id, agent_priorities: {}, routing_status: "online", ...body };
      workspace.teams.push(team);
      listTeamsOfMembers(workspace);
      pushes.send("group_created", team);
      pushBots(backend, team.agent_priorities);
      updateTeamStatuses(backend);
      return { id };
    },
  }),

  configurationAction("update_group", {
    authorize: requireChatAdmin,
    body: teamFields.extend({ ...byId.shape, language_code: z.string().optional() }),
    handle({ backend, workspace, pushes, body }) {
      const team = findTeam(workspace, body.id);
      // Object.assign puts a new record in place of this one and doesn't alter it, so the former
      // members can still be read afterwards.
      const formerMembers = team.agent_priorities;
      Object.assign(team, body);
      listTeamsOfMembers(workspace);
      pushes.send("group_updated", team);
      // Both sets are needed: a bot that was taken out of the team appears just in the former one,
      // and its teams have changed too.
      pushBots(backend, { ...formerMembers, ...team.agent_priorities });
      updateTeamStatuses(backend);
    },
  }),

  configurationAction("delete_group", {
    authorize: requireChatAdmin,
    body: byId,
    handle({ backend, workspace, pushes, body }) {
      const team = findTeam(workspace, body.id);
      if (team.id === Team.General) throw forbidden("The general team can't be deleted");
      // Comes before adoptMembers, which looks for members without any team left.
      workspace.teams = workspace.teams.filter((other) => other !== team);
      giveToGeneralTeam(backend, team.id);
      adoptMembers(backend, team);
      workspace.teamProperties.delete(team.id);
      workspace.cannedResponses = workspace.cannedResponses.filter(({ group_id }) => group_id !== team.id);
      // A tag of several teams loses this one and stays. A tag that belonged to this team alone
      // would end up with no team, so it is removed.
      workspace.tags = workspace.tags
        .map((tag) => ({ ...tag, group_ids: tag.group_ids.filter((id) => id !== team.id) }))
        .filter(({ group_ids }) => group_ids.length > 0);
      pushes.send("group_deleted", { id: team.id });
      // Runs at the end, once the team is gone and its members have moved.
      updateTeamStatuses(backend);
    },
  }),
];
