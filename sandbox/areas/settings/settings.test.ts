/*
 * Tests AI agents and the settings store through the sandbox's HTTP API, and the form in which
 * three paths refuse a request that brings no token. Every test starts its own sandbox, so what
 * one creates or stores can't show up in another.
 */
import { createParser } from "eventsource-parser";
import { expect, test } from "vitest";
import type { AiAgentRecord } from "@/services/ai-agents/ai-agents.types";
import { startSandbox } from "../../testing/start-sandbox";

const AGENTS = "/services/ruxo/nlp-gateway/v3/agents";
const STORE = "/services/ruxo/user-app-configuration/v1/store";

test("streams an AI agent's answer word by word", async () => {
  const { origin, call, signIn } = await startSandbox();
  const token = await signIn();
  const [agent] = (await call(`${AGENTS}/list`, {}, { token })).body as AiAgentRecord[];
  // Calls `fetch` directly, since the answer is an event stream to be read as text and its headers
  // are checked too.
  const response = await fetch(`${origin}${AGENTS}/chat`, {
    method: "POST",
    headers: { Authorization: `Bearer ${token}`, "Content-Type": "application/json" },
    body: JSON.stringify({ agent_id: agent?.id, chat_id: "test", message: "May I fertilise in winter?" }),
  });
  expect(response.headers.get("Content-Type")).toContain("text/event-stream");
  const events: { action: string; text?: string; response_id?: string }[] = [];
  const parser = createParser({ onEvent: ({ data }) => events.push(JSON.parse(data)) });
  // `text()` waits for the stream to end, so the parser gets all events at once. The test covers
  // their order and content, not their timing.
  parser.feed(await response.text());
  const chunks = events.filter(({ action }) => action === "response_chunk").map(({ text }) => text);
  expect(chunks.join("")).toBe("No, plants rest from October to March.");
  const last = events.at(-1);
  expect(last).toMatchObject({ action: "response_completed", text: chunks.join("") });

  const request = { agent_id: agent?.id, thread_id: "test", mode: "message", response_id: last?.response_id };
  // The `response_id` from the last event ties this request to the answer above.
  const { body } = await call(`${AGENTS}/decision-log/explain`, request, { token });
  expect(body).toMatchObject({ status: "ready", core_findings: [{ text: "Do I need fertiliser in winter?" }] });
});

test("gives every AI agent a bot that follows it", async () => {
  const { call, signIn } = await startSandbox();
  const token = await signIn();
  const getBots = async () =>
    (await call("/services/quintaro/v3.5/configuration/action/list_bots", { all: true }, { token })).body;
  const { body: agent } = await call(`${AGENTS}/create`, { name: "Moss", teams: [1] }, { token });
  await call(`${AGENTS}/patch`, { id: agent.id, name: "Ivy" }, { token });
  // The name comes from the patch and the group from the creation, so the bot has to follow the
  // change without losing its group.
  expect(await getBots()).toContainEqual(
    expect.objectContaining({ id: agent.platform_bot_id, name: "Ivy", groups: [{ id: 1, priority: "first" }] }),
  );
  await call(`${AGENTS}/delete`, { id: agent.id }, { token });
  expect(await getBots()).not.toContainEqual(expect.objectContaining({ id: agent.platform_bot_id }));
});

test("keeps settings by person, and shares what is meant for all", async () => {
  const { call, signIn } = await startSandbox();
  const [nora, tom] = [await signIn(), await signIn("tom.becker@birchandbloom.example")];
  const write = (key: string, body: unknown) => call(`${STORE}/${key}`, body, { method: "PUT", token: nora });
  await write("staging-mine", { value: { order: [2, 1] } });
  await write("staging-ours", { value: true, shared: true });
  // Leaving out `value` is refused, while an object and a plain `true` are both accepted above.
  expect((await write("staging-nothing", {})).status).toBe(422);
  const read = async (token: string) => (await call(STORE, null, { method: "GET", token })).body.data[0].values;
  // `toMatchObject` compares the length of arrays too, so Nora sees exactly these two. The name
  // `mine` is the key without its environment prefix.
  expect(await read(nora)).toMatchObject([
    { key_id: "staging-mine", key_name: "mine", value: { order: [2, 1] } },
    { key_id: "staging-ours", value_type: "boolean" },
  ]);
  expect(await read(tom)).toMatchObject([{ key_id: "staging-ours", value: true }]);
});

// The same refusal has another shape on each path: `error` is a text in two of them and an object
// with a `type` in the third. The status is 401 for all three.
test.each([
  ["feature-control/v1/features/zidevaz", { error: expect.stringContaining("access token") }],
  ["user-app-configuration/v1/store", { error: { type: "authentication" } }],
  ["websites/v1/websites", { error: "authentication", statusCode: 401 }],
])("rejects an unknown token in the error format of %s", async (path, body) => {
  const { call } = await startSandbox();
  expect(await call(`/services/ruxo/${path}`, null, { method: "GET" })).toMatchObject({ status: 401, body });
});
