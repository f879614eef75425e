/*
 * Manages AI agents and runs test chats with them. The agent record is what gets edited, and
 * updateBot then carries the change over to the bot that stands for it in chats, its teams and the
 * connected clients. Deleting undoes all of that and removes the agent's workflows. A test chat
 * keeps its history in workspace.aiTestChats under the chat id; each reply is planned as a whole,
 * logged, and only then streamed word by word.
 */
import { setTimeout as sleep } from "node:timers/promises";
import { uniq } from "es-toolkit";
import { streamSSE } from "hono/streaming";
import { z } from "zod";
import {
  type AiAgentChatEvent,
  type AiAgentRecord,
  AiAgentSkillSlug,
  type SuggestedQuestions,
} from "@/services/ai-agents/ai-agents.types";
import { isSourceLearning } from "@/services/knowledge/knowledge.types";
import type { Backend } from "../../core/backend";
import { wire } from "../../core/endpoint";
import { anyObject, integers, strings } from "../../core/schemas";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { handOverChats } from "../chats/hand-over";
import { storeUpload } from "../files/files";
import { listPassages } from "../knowledge/passages";
import { findAiAgent, requireAiAgentsManager } from "../knowledge/sources";
import { DEFAULT_AI_AGENT_AVATAR } from "../team/sample";
import { setTeamsOfMember } from "../team/team-members";
import { updateTeamStatuses } from "../team/team-status";
import { addAiAgent } from "./add-ai-agent";
import { logReply } from "./log-reply";
import { planReply } from "./plan-reply";
import { planWelcome } from "./welcome-customer";

const PATH = "/nlp-gateway/v3/agents";
/**
 * In milliseconds, so a reply of 50 words takes about two seconds.
 */
const WORD_PAUSE = 40;
const SUGGESTED_QUESTIONS = 5;

const byId = z.object({ id: z.string() });
const skill = z.object({ slug: z.enum(AiAgentSkillSlug), enabled: z.boolean(), settings: anyObject.optional() });

/**
 * Unknown keys are rejected. As enabled isn't among these, creating or patching can't switch an
 * agent on; only update-status does.
 */
const agentFields = z
  .strictObject({
    name: z.string(),
    avatar: z.string().nullable(),
    tone_of_voice: z.string(),
    answer_length: z.string(),
    language_codes: strings,
    teams: integers,
    custom_instructions_raw: z.string().nullable(),
    skills: z.partialRecord(z.enum(AiAgentSkillSlug), skill),
    sources: strings,
    website_uuid: z.string().nullable(),
    type: z.literal("User"),
  })
  .partial();

/**
 * True as soon as one of the given sources is still being learned, whichever of the two lists it
 * is in.
 */
const isLearning = ({ learnedSources, hubSources }: Workspace, sourceIds: readonly string[]): boolean =>
  [...learnedSources, ...hubSources].some(({ id, status }) => sourceIds.includes(id) && isSourceLearning(status));

/** In chats an AI agent appears as a bot with its name, avatar and teams. */
function updateBot(backend: Backend, { platform_bot_id, name, avatar, enabled, teams }: AiAgentRecord): void {
  const { workspace, pushes } = backend;
  const bot = workspace.bots.find(({ id }) => id === platform_bot_id);
  // An agent whose bot is missing is left without any push.
  if (!bot) return;
  const login_status = enabled ? "accepting chats" : "not accepting chats";
  Object.assign(bot, { name, avatar: avatar ?? DEFAULT_AI_AGENT_AVATAR, login_status });
  // Read before setTeamsOfMember replaces the memberships, so that an edit doesn't lose them. A
  // bot moving from team 1 to teams 1 and 2 keeps its priority in team 1 and gets "first" in team
  // 2.
  const known = workspace.teams.map((team) => [team.id, team.agent_priorities?.[bot.id]] as const);
  const priorities = new Map(known);
  const memberships = teams.map((id) => ({ id, priority: priorities.get(id) ?? ("first" as const) }));
  setTeamsOfMember(workspace, bot.id, memberships);
  pushes.send("bot_updated", bot);
  // The same status is spelled with underscores in this push and with spaces on the bot.
  pushes.send("routing_status_set", { agent_id: bot.id, status: enabled ? "accepting_chats" : "not_accepting_chats" });
  // Comes last, once the bot's status and teams are in place.
  updateTeamStatuses(backend);
}

export const endpoints = [
  ruxoApi.post(`${PATH}/list`, { response: wire<AiAgentRecord[]>(), handle: ({ workspace }) => workspace.aiAgents }),

  ruxoApi.post(`${PATH}/get`, {
    body: byId,
    response: wire<AiAgentRecord>(),
    handle: ({ workspace, body }) => findAiAgent(workspace, body.id),
  }),

  ruxoApi.post(`${PATH}/create`, {
    authorize: requireAiAgentsManager,
    body: agentFields.required({ name: true }),
    response: wire<AiAgentRecord>(),
    handle({ backend, workspace, pushes, body }) {
      const { agent, bot } = addAiAgent(workspace, body);
      // Clients hear of the bot before updateBot sends its bot_updated. That call is needed for a
      // new agent too, as addAiAgent gives the bot the default avatar even when the agent has its
      // own.
      pushes.send("bot_created", { bot });
      updateBot(backend, agent);
      return agent;
    },
  }),

  ruxoApi.post(`${PATH}/patch`, {
    authorize: requireAiAgentsManager,
    body: agentFields.extend(byId.shape),
    response: wire<AiAgentRecord>(),
    handle({ backend, workspace, body }) {
      const agent = findAiAgent(workspace, body.id);
      // Skills are merged by slug, so a patch with one skill keeps the others, but that skill's
      // entry is replaced whole, settings included. The merged object is built before the
      // assignment starts, so it still sees the old skills.
      Object.assign(agent, body, { skills: { ...agent.skills, ...body.skills } });
      // Undefined means that the patch doesn't mention the instructions, while null clears them.
      if (body.custom_instructions_raw !== undefined) agent.custom_instructions = body.custom_instructions_raw;
      updateBot(backend, agent);
      return agent;
    },
  }),

  ruxoApi.post(`${PATH}/update-status`, {
    authorize: requireAiAgentsManager,
    body: byId.extend({ enabled: z.boolean() }),
    response: wire<{ id: string; enabled: boolean }>(),
    handle({ backend, workspace, body }) {
      // The body holds just id and enabled, so assigning it flips the switch, and Object.assign
      // returns the agent for updateBot.
      updateBot(backend, Object.assign(findAiAgent(workspace, body.id), body));
      return body;
    },
  }),

  ruxoApi.post(`${PATH}/delete`, {
    authorize: requireAiAgentsManager,
    body: byId,
    handle({ backend, workspace, pushes, body, c }) {
      const agent = findAiAgent(workspace, body.id);
      // Comes first, while the agent and its bot are still in the workspace.
      handOverChats(backend, agent.platform_bot_id, "deleted");
      setTeamsOfMember(workspace, agent.platform_bot_id, []);
      workspace.aiAgents = workspace.aiAgents.filter((other) => other !== agent);
      workspace.bots = workspace.bots.filter(({ id }) => id !== agent.platform_bot_id);
      // Nobody else can run them.
      workspace.workflows = workspace.workflows.filter(({ trigger }) => trigger.ai_agent_id !== agent.id);
      pushes.send("bot_deleted", { id: agent.platform_bot_id });
      // Runs after the bot has left, so that it no longer counts for its teams.
      updateTeamStatuses(backend);
      return c.text("OK");
    },
  }),

  ruxoApi.post(`${PATH}/upload-avatar`, {
    authorize: requireAiAgentsManager,
    acceptsForm: true,
    body: byId.extend({ avatar: z.file() }),
    response: wire<AiAgentRecord>(),
    async handle({ backend, workspace, body }) {
      const agent = findAiAgent(workspace, body.id);
      agent.avatar = await storeUpload(workspace, body.avatar);
      // Without this the new picture would show on the agent but not on its bot in chats.
      updateBot(backend, agent);
      return agent;
    },
  }),

  ruxoApi.post([`${PATH}/website-questions/generate`, `${PATH}/knowledge-questions/generate`], {
    body: z.union([z.object({ agent_id: z.string() }), byId]),
    response: wire<SuggestedQuestions>(),
    handle({ workspace, body }) {
      // The routes accept the id under either name.
      const { sources } = findAiAgent(workspace, "agent_id" in body ? body.agent_id : body.id);
      // Passages can share a heading, which should be suggested once.
      const questions = uniq(listPassages(workspace, sources).map(({ heading }) => heading));
      // Filtering comes before the cut: of eight headings with six questions, the first five
      // questions are returned. No sources give an empty list with has_sources false.
      return {
        questions: questions
          .filter((question) => question.endsWith("?"))
          .slice(0, SUGGESTED_QUESTIONS)
          .map((question) => ({ question })),
        has_sources: sources.length > 0,
        is_syncing: isLearning(workspace, sources),
      };
    },
  }),

  ruxoApi.post(`${PATH}/chat`, {
    body: z.object({
      agent_id: z.string(),
      chat_id: z.string(),
      message: z.string(),
      welcome: z.boolean().optional(),
      attributes: z.object({ name: z.string().optional(), email: z.string().optional() }).default({}),
    }),
    handle({ backend, workspace, body: { agent_id, chat_id, message, welcome, attributes }, c }) {
      const agent = findAiAgent(workspace, agent_id);
      const customer = { id: "", ...attributes };
      // An unknown chat id starts a new conversation.
      const { earlierMessages, lastReply } = workspace.aiTestChats.get(chat_id) ?? {
        earlierMessages: [],
        lastReply: "",
      };
      // The agent greets only if no message came along; with a message, the welcome flag is
      // ignored.
      const reply =
        welcome && !message
          ? planWelcome(agent, customer)
          : planReply(backend, { agent, message, earlierMessages, lastReply, customer });
      // An agent that doesn't greet waits for the customer.
      if (!reply) return streamSSE(c, async () => {});
      const { text } = reply;
      // Stored after planning, so planReply gets the current message apart from the earlier ones,
      // and before streaming, so a client that leaves midway still has the full reply in its
      // history.
      workspace.aiTestChats.set(chat_id, { earlierMessages: [...earlierMessages, message], lastReply: text });
      const { custom_id: response_id } = logReply(workspace, chat_id, reply);
      return streamSSE(c, async (stream) => {
        const send = (event: AiAgentChatEvent) => stream.writeSSE({ data: JSON.stringify(event) });
        await send({ action: "response_started", response_id });
        // Each piece keeps the space after it, so the client can simply join them: "Hi there, Ann"
        // is sent as "Hi ", "there, " and "Ann". A text without words matches nothing and goes
        // straight to the completed event.
        for (const word of text.match(/\S+\s*/g) ?? []) {
          // Stops the pauses and writes once the client has gone.
          if (stream.aborted) return;
          await sleep(WORD_PAUSE);
          await send({ action: "response_chunk", response_id, text: word });
        }
        // Repeats the whole text, so a client can replace the pieces it has collected.
        await send({ action: "response_completed", response_id, text });
      });
    },
  }),
];
