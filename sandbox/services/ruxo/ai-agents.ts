/*
 * Serves the calls that create, change, delete and chat with AI agents, all of it held in the
 * shared workspace. An agent record is paired with a bot through `platform_bot_id`, and after a
 * change to the agent `updateBot` copies what chats show to that bot and pushes the news to
 * clients. Handlers check the account first, then look the agent up, and only then write. A chat
 * streams its text word by word and leaves a record in `aiResponses`, which the decision log later
 * reads by response id and thread id.
 */
import { setTimeout as sleep } from "node:timers/promises";
import { streamSSE } from "hono/streaming";
import deployment from "@/foundation/config/deployment.json";
import type { AiAgentChatEvent, AiAgentRecord } from "@/services/ai-agents/ai-agents.types";
import type { Backend } from "../../backend";
import { type Fields, getFlag, getOptionalNumbers, getOptionalText, getText } from "../../fields";
import { invalid, notFound } from "../../service-error";
import { findKnowledge, UNKNOWN } from "../../workspace/ai-answers";
import { storeFile } from "../../workspace/files";
import { newId } from "../../workspace/ids";
import { KNOWLEDGE } from "../../workspace/sample/knowledge";
import { setTeamsOfMember } from "../../workspace/team-members";
import { takeChanges } from "../quintaro/configuration/take-changes";
import { answer, readJson, requireAccount, type SandboxContext, type Service } from "../service";

/**
 * Milliseconds before each word of a streamed answer, so a text of 25 words takes about a second.
 */
const WORD_PAUSE = 40;
const SUGGESTED_QUESTIONS = 5;

/**
 * Create and patch hand this list to `takeChanges` as the fields a request may set. `enabled` is
 * not on it because `update-status` changes it, and `id` and `platform_bot_id` are made here,
 * since the link between agent and bot rests on them.
 */
const CHANGEABLE = [
  "name",
  "avatar",
  "tone_of_voice",
  "answer_length",
  "language_codes",
  "teams",
  "custom_instructions_raw",
  "skills",
  "sources",
  "website_uuid",
  "type",
] as const;

/** The agents that answer customers by themselves. Every call is a POST, also those that only read. */
export function defineAiAgents(service: Service, backend: Backend): void {
  const path = "/nlp-gateway/v3/agents";

  // Checks the account before the body is read, so a caller without one fails there whatever the
  // body holds.
  async function readRequest(c: SandboxContext): Promise<Fields> {
    requireAccount(backend, c);
    return readJson(c);
  }

  // `name` is the body field that holds the id, as some calls send `agent_id` instead of `id`. The
  // result is the stored record itself, so handlers change the workspace by assigning to it.
  function findAgent(body: Fields, name = "id"): AiAgentRecord {
    const id = getText(body, name);
    const agent = backend.workspace.aiAgents.find((candidate) => candidate.id === id);
    if (!agent) throw notFound("AI agent");
    return agent;
  }

  /** In chats the agent is a bot, which takes over its name, picture and teams. */
  function updateBot({ platform_bot_id, name, avatar, enabled, teams }: AiAgentRecord): void {
    const { workspace, pushes } = backend;
    const bot = workspace.bots.find(({ id }) => id === platform_bot_id);
    // Without a bot there is nothing to show in chats, so the change to the agent stands and no
    // push goes out.
    if (!bot) return;
    Object.assign(bot, {
      name,
      avatar: avatar ?? undefined,
      login_status: enabled ? "accepting chats" : "not accepting chats",
    });
    // Hands over the agent's whole list of teams, each with the same priority, so the agent record
    // decides where the bot belongs.
    setTeamsOfMember(
      workspace,
      bot.id,
      teams.map((id) => ({ id, priority: "first" })),
    );
    pushes.send("bot_updated", bot);
  }

  service.post(`${path}/list`, (c) => {
    requireAccount(backend, c);
    return answer(c, backend.workspace.aiAgents);
  });
  service.post(`${path}/get`, async (c) => answer(c, findAgent(await readRequest(c))));

  service.post(`${path}/create`, async (c) => {
    const body = await readRequest(c);
    // The order of the spread matters: fields above it are defaults that the request may replace,
    // fields below it win over the request. A new agent thus starts disabled, even if the body
    // says `enabled: true`.
    const agent: AiAgentRecord = {
      avatar: null,
      language_codes: [],
      skills: {},
      sources: [],
      website_uuid: null,
      type: "User",
      ...takeChanges<AiAgentRecord>(body, CHANGEABLE),
      id: newId(),
      name: getText(body, "name"),
      teams: getOptionalNumbers(body, "teams") ?? [0],
      enabled: false,
      created_at: new Date().toISOString(),
      platform_bot_id: newId(),
    };
    const bot = {
      id: agent.platform_bot_id,
      name: agent.name,
      owner_client_id: deployment.config.aiAgent.aiAgentOwnerClientId,
    };
    // The bot must be in the workspace before `updateBot` runs, because that looks it up by id and
    // would otherwise return without setting its status and teams. Clients first hear of the bot's
    // creation and then of its update.
    backend.workspace.aiAgents.push(agent);
    backend.workspace.bots.push(bot);
    backend.pushes.send("bot_created", { bot });
    updateBot(agent);
    return answer(c, agent);
  });

  service.post(`${path}/patch`, async (c) => {
    const body = await readRequest(c);
    const agent = findAgent(body);
    const { skills, ...changes } = takeChanges<AiAgentRecord>(body, CHANGEABLE);
    // Skills are merged one level deep while other fields are replaced whole: stored `{a: 1, b:
    // 2}` with a patch of `{b: 3}` becomes `{a: 1, b: 3}`. A patch without skills spreads
    // `undefined`, which adds nothing.
    Object.assign(agent, changes, { skills: { ...agent.skills, ...skills } });
    if (changes.custom_instructions_raw !== undefined) agent.custom_instructions = changes.custom_instructions_raw;
    updateBot(agent);
    return answer(c, agent);
  });

  service.post(`${path}/update-status`, async (c) => {
    const body = await readRequest(c);
    const agent = findAgent(body);
    agent.enabled = getFlag(body, "enabled");
    updateBot(agent);
    return answer(c, { id: agent.id, enabled: agent.enabled });
  });

  service.post(`${path}/delete`, async (c) => {
    const agent = findAgent(await readRequest(c));
    const { workspace, pushes } = backend;
    setTeamsOfMember(workspace, agent.platform_bot_id, []);
    // The filter makes a new array, so other code has to read `workspace.aiAgents` afresh and not
    // hold on to an old reference.
    workspace.aiAgents = workspace.aiAgents.filter((other) => other !== agent);
    workspace.bots = workspace.bots.filter(({ id }) => id !== agent.platform_bot_id);
    pushes.send("bot_deleted", { id: agent.platform_bot_id });
    return c.text("OK");
  });

  service.post(`${path}/upload-avatar`, async (c) => {
    requireAccount(backend, c);
    // A body that can't be parsed becomes an empty form, so it ends in the same error as a missing
    // picture.
    const { avatar, id } = await c.req.parseBody().catch(() => ({ avatar: undefined, id: undefined }));
    if (!(avatar instanceof File)) throw invalid("`avatar` must be a picture in a form");
    // The lookup comes before `storeFile`, so an unknown id leaves no stored file behind.
    const agent = findAgent({ id });
    const content = new Uint8Array(await avatar.arrayBuffer());
    agent.avatar = storeFile(backend.workspace, { name: avatar.name, type: avatar.type, content });
    updateBot(agent);
    return answer(c, agent);
  });

  for (const kind of ["website-questions", "knowledge-questions"]) {
    service.post(`${path}/${kind}/generate`, async (c) => {
      const body = await readRequest(c);
      const agent = findAgent(body, getOptionalText(body, "agent_id") ? "agent_id" : "id");
      // An agent without sources has learned nothing to ask about, so it gets an empty list and
      // `has_sources` is false.
      const questions = agent.sources.length ? KNOWLEDGE.slice(0, SUGGESTED_QUESTIONS) : [];
      return answer(c, {
        questions: questions.map(({ question }) => ({ question })),
        has_sources: agent.sources.length > 0,
      });
    });
  }

  service.post(`${path}/chat`, async (c) => {
    const body = await readRequest(c);
    const agent = findAgent(body, "agent_id");
    const source = agent.sources.length ? findKnowledge(getText(body, "message")) : undefined;
    const text = source?.answer ?? UNKNOWN;
    const response_id = newId();
    // Stored before the stream starts, so the decision log can explain the answer as soon as the
    // client has its id. `source` stays undefined when no knowledge matched.
    backend.workspace.aiResponses.set(response_id, { threadId: getText(body, "chat_id"), source });
    return streamSSE(c, async (stream) => {
      const send = (event: AiAgentChatEvent) => stream.writeSSE({ data: JSON.stringify(event) });
      await send({ action: "response_started", response_id });
      // Each match keeps the white space after its word, so the chunks join up to the text again:
      // "We ship daily" gives "We ", "ship " and "daily". `match` returns null for a text without
      // words, hence the empty list.
      for (const word of text.match(/\S+\s*/g) ?? []) {
        // Ends the work once the client has gone; the record in `aiResponses` stays.
        if (stream.aborted) return;
        await sleep(WORD_PAUSE);
        await send({ action: "response_chunk", response_id, text: word });
      }
      // Carries the full text once more, so a client can replace its joined chunks with it.
      await send({ action: "response_completed", response_id, text });
    });
  });
}
