/*
 * Creates an AI agent's record together with its bot and puts the bot into the agent's teams. The
 * record points to the bot through platform_bot_id, the link for later lookups. Nothing is pushed
 * to clients here, so the caller has to announce the bot.
 */
import { config } from "@/foundation/config/sandbox.json";
import type { AiAgentRecord } from "@/services/ai-agents/ai-agents.types";
import type { BotAgent } from "@/services/configuration/configuration.types";
import { newId } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import { AI_JOB_TITLE, DEFAULT_AI_AGENT_AVATAR, Team } from "../team/sample";
import { setTeamsOfMember } from "../team/team-members";
import { createDefaultSkills } from "./default-skills";

/** Adds an AI agent, switched off, and the bot that it appears as in chats. */
export function addAiAgent(
  workspace: Workspace,
  fields: Pick<AiAgentRecord, "name"> & Partial<AiAgentRecord>,
): { agent: AiAgentRecord; bot: BotAgent } {
  // The order decides who wins: given fields replace the defaults above them, but not the ids, the
  // creation time or the switched-off state below.
  const agent: AiAgentRecord = {
    avatar: null,
    language_codes: [],
    skills: createDefaultSkills(),
    sources: [],
    website_uuid: null,
    type: "User",
    teams: [Team.General],
    ...fields,
    id: newId(),
    enabled: false,
    created_at: new Date().toISOString(),
    platform_bot_id: newId(),
  };
  const bot: BotAgent = {
    id: agent.platform_bot_id,
    name: agent.name,
    job_title: AI_JOB_TITLE,
    avatar: DEFAULT_AI_AGENT_AVATAR,
    owner_client_id: config.aiAgent.aiAgentOwnerClientId,
    login_status: "not accepting chats",
  };
  workspace.aiAgents.push(agent);
  workspace.bots.push(bot);
  // The bot gets first priority in each team.
  const memberships = agent.teams.map((id) => ({ id, priority: "first" }) as const);
  setTeamsOfMember(workspace, bot.id, memberships);
  return { agent, bot };
}
