/*
 * Tests the builder's actions, stream handlers and store together, without React. Only the network
 * is replaced: each request is recorded and answered with the next queued list of events, written
 * out as an event stream. A test queues responses, calls an action, waits until no request is
 * active, and then looks at the store and the recorded requests. The store is shared by the tests,
 * so it is reset before each one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { SkillBuilderRequest } from "@/services/skill-builder/skill-builder.types";
import { canActivateSkill, useSkillBuilderStore } from "./skill-builder-store";
import { createActions } from "./use-skill-builder-actions";
import { createStreamHandlers } from "./use-skill-builder-stream-handlers";

// Keeps the requests independent of the real headers. The function stays asynchronous, so fetch is
// called a little after the action.
vi.mock(import("@/services/ai-agents/stream-request-headers"), () => ({ streamRequestHeaders: async () => ({}) }));

/**
 * An event's name and its data; the fake fetch adds the request's id.
 */
type Sent = [event: string, data?: object];

const session: Sent = ["session.created", { session_id: "S" }];
/**
 * Deltas and the completed text belong together by message_id, which is "m" unless a test mixes
 * two messages.
 */
const delta = (text: string, message_id = "m"): Sent => ["assistant.delta", { message_id, text }];
const completed = (text: string, message_id = "m"): Sent => ["assistant.completed", { message_id, text }];
/**
 * The id is fixed, so sending this twice means that the same question is asked again.
 */
const question: Sent = ["interaction.requested", { interaction_id: "q", kind: "pick_option", options: [] }];
const finished: Sent = ["workflow.finished", { validation: { isValid: true } }];
const failure: Sent = ["error", { code: "internal", message: "No" }];

let requests: SkillBuilderRequest[];
/** The events of each response; a status refuses the request. */
let responses: (Sent[] | number)[];
let builder: ReturnType<typeof createActions>;

const store = useSkillBuilderStore.getState;
/**
 * Shows an entry with text as "owner: text" and any other by its kind, so a question without text
 * appears as "interaction".
 */
const getHistory = () =>
  store().chatHistory.map((entry) => ("text" in entry && entry.text ? `${entry.owner}: ${entry.text}` : entry.kind));
const isIdle = () => expect.poll(() => store().activeRequestId).toBeNull();

/**
 * Plays one whole turn. The response is queued before the message is sent, because the fake fetch
 * takes the first one in the queue.
 */
async function send(text: string, ...events: Sent[]): Promise<void> {
  responses.push(events);
  builder.actions.sendMessage(text);
  await isIdle();
}

beforeEach(() => {
  requests = [];
  responses = [];
  store().reset();
  // Created anew for each test, so that no request or failed action is carried over.
  builder = createActions(createStreamHandlers());
  vi.stubGlobal("fetch", async (_: string, { body }: { body: string }) => {
    const request: SkillBuilderRequest = JSON.parse(body);
    requests.push(request);
    // With nothing queued the response is an empty stream, which ends the turn without an event.
    const response = responses.shift() ?? [];
    if (typeof response === "number") return new Response(null, { status: response });
    const { request_id } = request;
    // The data is spread after the id, so that an event can pretend to belong to another request
    // by bringing its own request_id.
    const text = response.map(
      ([event, data]) => `event: ${event}\ndata: ${JSON.stringify({ request_id, ...data })}\n\n`,
    );
    return new Response(text.join(""), { headers: { "Content-Type": "text/event-stream" } });
  });
});
afterEach(() => vi.unstubAllGlobals());

// Each row has a name, the events after the session's start, and the history expected after the
// user's message. Together they fix that completed text replaces the collected pieces, that a
// repeated message adds nothing, that a message keeps its place even if it is completed after a
// later one, and that text received before an interruption is kept.
test.each<[string, Sent[], string[]]>([
  ["a whole message", [delta("Hel"), delta("lo"), completed("Hello")], ["assistant: Hello"]],
  ["a message that comes twice", [completed("Hello"), delta("lo"), completed("Hello")], ["assistant: Hello"]],
  ["a message that is cut off", [delta("Hel")], ["assistant: Hel"]],
  [
    "a message that is completed after another",
    [delta("A"), delta("B", "n"), completed("A.")],
    ["assistant: A.", "assistant: B"],
  ],
  ["no text", [], []],
  ["an unknown event", [["ping"]], []],
  ["an event of another request", [["assistant.delta", { request_id: "x" }], completed("Hello")], []],
  ["an error after some text", [delta("Hel"), failure, completed("Hello")], ["assistant: Hel"]],
])("a turn with %s", async (_, events, answers) => {
  // The spaces check that a message is trimmed.
  await send(" Hi ", session, ...events);
  expect(getHistory()).toEqual(["user: Hi", ...answers]);
  expect(store().streamingMessage).toBeNull();
});

test("the first message starts the session, and one turn runs at a time", async () => {
  store().setMode({ kind: "ai_agent", agentId: "fern" });
  // The second session.created must not replace the first: the next request still carries "S".
  responses.push([session, ["session.created", { session_id: "T" }]]);
  builder.actions.sendMessage("Hi");
  // Sent while the first turn is running, so it is neither requested nor shown in the history.
  builder.actions.sendMessage("Are you there?");
  await isIdle();
  await send("Go on");
  expect(requests).toMatchObject([
    { action: { kind: "builder_start", payload: { text: "Hi", mode: "ai_agent", ai_agent_id: "fern" } } },
    { session_id: "S", action: { kind: "message_send", payload: { text: "Go on" } } },
  ]);
  expect(getHistory()).toEqual(["user: Hi", "user: Go on"]);
});

test("a retry repeats the action under a new id, without a second bubble", async () => {
  await send("Hi", session);
  await send("Go on", failure);
  expect(store().error).toEqual({ kind: "request_failed", code: "internal", message: "No" });
  responses.push([completed("Done")]);
  builder.actions.retryLastFailedMessage();
  // Checked before waiting: the error disappears as soon as the retry starts.
  expect(store().error).toBeNull();
  await isIdle();
  expect(getHistory()).toEqual(["user: Hi", "user: Go on", "assistant: Done"]);
  // Equal actions under different request ids, so the events of the failed request can't be taken
  // for those of the retry.
  expect(requests[2]?.action).toEqual(requests[1]?.action);
  expect(requests[2]?.request_id).not.toBe(requests[1]?.request_id);
});

// Two refused requests leave the session unmade, so a retry and even a new message are sent as
// "builder_start". After a response with events, the next message is a "message_send".
test("messages start the session until the service has made it", async () => {
  responses.push(503, 503);
  builder.actions.sendMessage("Hi");
  await isIdle();
  expect(store().error).toEqual({ kind: "connection_lost" });
  builder.actions.retryLastFailedMessage();
  await isIdle();
  await send("Hello?", completed("Hello"));
  await send("Go on");
  expect(requests.map(({ action }) => action.kind)).toEqual([
    "builder_start",
    "builder_start",
    "builder_start",
    "message_send",
  ]);
  // The first request has no session id, and the later three must agree on one value.
  const [first, ...others] = requests.map(({ session_id }) => session_id);
  expect(first).toBeUndefined();
  expect(new Set(others).size).toBe(1);
});

test("only questions of the conversation can be answered", async () => {
  // No question has been asked yet, so nothing is sent. The same goes for the unknown id below,
  // which is why one request is counted.
  builder.actions.resolveInteraction({ interactionId: "q" });
  await send("Hi", session, question);
  builder.actions.resolveInteraction({ interactionId: "other", value: 1 });
  expect(requests).toHaveLength(1);

  // The value goes to the service, while userText is what the history shows as the user's answer.
  builder.actions.resolveInteraction({ interactionId: "q", value: ["a"], userText: "A", answeredQuestion: "Which?" });
  await isIdle();
  expect(requests[1]?.action).toEqual({
    kind: "interaction_resolve",
    payload: { interaction_id: "q", value: ["a"] },
  });
  expect(store().chatHistory.at(-1)).toMatchObject({ kind: "clarification_answer", answer: "A" });

  builder.actions.dismissInteraction({ interactionId: "q" });
  expect(store().skippedInteractions).toEqual(["q"]);
  // The builder asks again.
  responses = [];
  await isIdle();
  await send("Wait", question);
  // Asking again takes back the skip, and the question still appears once in the history.
  expect(store().skippedInteractions).toEqual([]);
  expect(getHistory().filter((entry) => entry === "interaction")).toHaveLength(1);
});

// Collects the state after each turn: an open question prevents activation, a finished workflow
// allows it, another question or an error takes it back.
test("a skill can be activated once it is finished, until something is open again", async () => {
  const states: boolean[] = [];
  for (const events of [[session, question], [finished], [question], [finished], [failure]]) {
    await send("Go on", ...(events as Sent[]));
    states.push(canActivateSkill(store()));
  }
  expect(states).toEqual([false, true, false, true, false]);
});

// The fake fetch ignores the abort signal, so its response arrives all the same, and the builder
// itself has to discard it.
test("leaving ends the running request, and keeps nothing of what comes later", async () => {
  responses.push([session, completed("Hello")]);
  builder.actions.sendMessage("Hi");
  builder.abort();
  // Checked without waiting, since aborting must free the builder at once.
  expect(store().activeRequestId).toBeNull();
  // The request still goes out, because the headers were being awaited when the abort came.
  await expect.poll(() => requests).toHaveLength(1);
  await Promise.resolve();
  expect(getHistory()).toEqual(["user: Hi"]);
});
