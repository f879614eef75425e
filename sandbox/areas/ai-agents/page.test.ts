/*
 * Runs the page's own AI agent clients and queries against the sandbox, to check that both sides
 * fit together. Before each test the agents are loaded and Fern's id is looked up, which the tests
 * of the cache, the chat and the decision log need. The others cover refused chats, internal
 * agents, tags for canned responses and generated avatars. Several tests depend on the order of
 * their calls, because earlier calls change what later ones get.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { accountQuery } from "@/services/accounts/accounts.get";
import { chatWithAiAgent } from "@/services/ai-agents/agents/agents.chat";
import { aiAgentQuery, aiAgentSkillQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { aiAgentsQuery, removeSourceFromAiAgents } from "@/services/ai-agents/agents/agents.list";
import { AgentsApiError } from "@/services/ai-agents/agents/agents-api.error";
import type { AiAgentChatEvent } from "@/services/ai-agents/ai-agents.types";
import { autotagsClient } from "@/services/ai-agents/autotags/autotags.instance";
import { autotagConfigQuery, autotagsQuery } from "@/services/ai-agents/autotags/autotags.list";
import { avatarGeneratorClient } from "@/services/ai-agents/avatar-generator/avatar-generator.instance";
import { decisionLogExplanationQuery } from "@/services/ai-agents/decision-log/decision-log.explain";
import { decisionLogClient } from "@/services/ai-agents/decision-log/decision-log.instance";
import { internalAgentsClient } from "@/services/ai-agents/internal-agents/internal-agents.instance";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents/internal-agents.list";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";

const sandbox = putPageOnSandbox();
let fern: string;

beforeEach(async () => {
  const ids = await aiAgentsQuery.ensure();
  // The list query gives only ids, and the agents are read from the cache that loading it has
  // filled. So the await has to come first, or no name would match.
  fern = ids.find((id) => aiAgentQuery.read(id)?.name === "Fern") ?? "";
});

test("agents are cached by themselves, their skills apart", async () => {
  // The agent's record holds just the slugs of its skills; their settings are read through a query
  // of their own.
  expect(aiAgentQuery.read(fern)?.skills).toContain("welcome-message");
  const skill = { agentId: fern, slug: "welcome-message" } as const;
  expect(aiAgentSkillQuery.read(skill)).toMatchObject({ slug: "welcome-message", enabled: true });
  // A skill that the agent doesn't have resolves to null and doesn't throw.
  expect(await aiAgentSkillQuery.ensure({ agentId: fern, slug: "discount-code" })).toBeNull();

  const sourceId = aiAgentQuery.read(fern)?.sources[0] ?? "";
  // Nothing is awaited here: the source has to be gone from the cached agent at once.
  removeSourceFromAiAgents(sourceId);
  expect(aiAgentQuery.read(fern)?.sources).not.toContain(sourceId);
  // The client resolves with an error in its result, unlike chatWithAiAgent, which rejects.
  const { error } = await aiAgentsClient().get({ id: "nobody" });
  expect(error).toBeInstanceOf(AgentsApiError);
});

test("an agent answers word by word, and its log says from where", async () => {
  const events: AiAgentChatEvent[] = [];
  const [onOpen, onClose, onError] = [vi.fn(), vi.fn(), vi.fn()];
  await chatWithAiAgent({
    data: { agent_id: fern, chat_id: "t1", message: "May I fertilise in winter?" },
    handlers: { onOpen, onClose, onError, onMessage: (event) => events.push(event) },
  });
  expect([onOpen, onClose, onError].map((handler) => handler.mock.calls.length)).toEqual([1, 1, 0]);
  expect(events.at(-1)).toMatchObject({
    action: "response_completed",
    text: "No, plants rest from October to March.",
  });

  // Message mode explains one reply and needs its response_id, taken here from the first event.
  // Conversation mode covers the thread and goes without one.
  const message = { agent_id: fern, thread_id: "t1", mode: "message", response_id: events[0]?.response_id } as const;
  const conversation = { agent_id: fern, thread_id: "t1", mode: "conversation" } as const;
  const sources = [{ name: "Frequently asked questions", type: "webpage" }];
  expect(await decisionLogExplanationQuery.ensure(message)).toMatchObject({ status: "ready", sources });
  expect((await decisionLogClient().listSources(conversation)).result).toMatchObject({ sources });
  // Nobody has written in thread “t2”, and that is reported as a status, not as an error.
  expect(await decisionLogExplanationQuery.ensure({ ...conversation, thread_id: "t2" })).toEqual({ status: "no_data" });
});

test("a reply that is aborted ends quietly", async () => {
  const abort = new AbortController();
  const [onError, onClose] = [vi.fn(), vi.fn()];
  // Aborting inside the first event makes the counts exact: one message, then neither an error nor
  // a close.
  const onMessage = vi.fn(() => abort.abort());
  const data = { agent_id: fern, chat_id: "t1", message: "Hi" };
  await chatWithAiAgent({ data, signal: abort.signal, handlers: { onMessage, onError, onClose } });
  expect([onMessage, onError, onClose].map((handler) => handler.mock.calls.length)).toEqual([1, 0, 0]);
});

test("a refused chat says whether the server or the request is to blame", async () => {
  const data = { agent_id: "nobody", chat_id: "t1", message: "Hi" };
  const onError = vi.fn();
  // A failure is reported twice, through onError and through the rejected promise, so a caller
  // that uses both must not show it twice.
  await expect(chatWithAiAgent({ data, handlers: { onError } })).rejects.toMatchObject({
    status: 404,
    errorType: "connection_error",
    errorMessage: "Failed to establish connection with status 404",
    errorData: { path: `${sandbox.origin}/services/ruxo/nlp-gateway/v3/agents/chat` },
  });
  expect(onError).toHaveBeenCalledTimes(1);

  // The fault makes the chat route fail with 503. The 404 above gave “connection_error”, while
  // this one has to give “server_error”. Without any handlers the promise still rejects.
  await sandbox.call("/sandbox/faults", { fail: [{ match: "agents/chat", status: 503 }] });
  await expect(chatWithAiAgent({ data, handlers: {} })).rejects.toMatchObject({
    errorType: "server_error",
    message: "Server failed to process request with status 503",
  });
});

test("the product's own agents grow by one of each kind", async () => {
  const { result } = await internalAgentsClient().add({ agent_template: { name: "translator" } });
  expect(await internalAgentsQuery.ensure()).toContainEqual(result);
  // A sample agent already has the template “one”, so adding it again is a conflict.
  expect((await internalAgentsClient().add({ agent_template: { name: "one" } })).error?.status).toBe(409);
});

test("canned responses get tags that their words suggest, and keep those that they have", async () => {
  // This tag has to be set before the initial config is created, or the test couldn't show that
  // existing tags survive.
  await autotagsClient().setConfig({ canned_id: "1", tags: ["complaint"] });
  await autotagsClient().createInitialConfig();
  await autotagsQuery.ensure();
  // Response 1 keeps “complaint”, and response 3, for which the test sets nothing, gets “return”
  // from its words.
  expect(autotagConfigQuery.read("1")?.tags).toEqual(["complaint"]);
  expect(autotagConfigQuery.read("3")?.tags).toEqual(["return"]);
});

test("avatars can be generated a few times a day", async () => {
  const { account_id } = await accountQuery.ensure();
  const generate = () => avatarGeneratorClient().generate({ account_id });
  const { result } = await generate();
  const image = await fetch(result?.url ?? "");
  expect(image.headers.get("Content-Type")).toBe("image/png");
  await generate();
  // This is the third picture: one was made above for the image check and one just before. It uses
  // up the allowance, so left is 0 and the fourth call is refused with 403.
  expect((await generate()).result?.allowance).toMatchObject({ left: 0, next_available_at: expect.any(String) });
  expect((await generate()).error).toMatchObject({ status: 403, errorMessage: "No more pictures today" });
});
