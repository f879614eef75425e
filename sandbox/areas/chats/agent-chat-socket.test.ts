/*
 * Runs a sandbox for each test and talks to its agent chat socket as one or more agents, while
 * plain HTTP calls play the customer or change settings. Most tests follow one pattern: connect
 * the agents, cause a change, then wait for the push that reports it. Agents must connect before
 * the change, as pushes go to open connections and aren't kept for later. Checks for a missing
 * push come after an awaited answer, so that there was time for it to arrive.
 */
import { expect, test } from "vitest";
import type { SocketMessage } from "@/services/agent-chat/socket.types";
import { openSocket } from "../../testing/open-socket";
import { startSandbox, type TestSandbox } from "../../testing/start-sandbox";

const message = (text: string, visibility = "all") => ({ type: "message", text, visibility });
/**
 * Takes the action first and returns a predicate, which serves both for waiting and for filtering
 * the messages received.
 */
const isPush = (action: string) => (push: SocketMessage) => push.type === "push" && push.action === action;

test("responds first, then pushes to everybody; only the sender gets its request id", async () => {
  const sandbox = await startSandbox();
  const socket = await openSocket(sandbox);
  const colleague = await openSocket(sandbox, "tom.becker@birchandbloom.example");
  const { body: chat } = await sandbox.call("/sandbox/chats", { text: "Hello" });
  // Waiting for the new chat's own push keeps it from landing among the last two messages, which
  // are examined below.
  await socket.waitFor(isPush("incoming_chat"));

  socket.send("send_event", { chat_id: chat.chat_id, event: message("Good morning") }, "r1");
  await socket.waitFor(isPush("incoming_event"));
  // The wait ends with the push, so the message before it must be the response. Were the push sent
  // first, the two would be swapped here.
  const [answer, push] = socket.messages.slice(-2);
  expect(answer).toMatchObject({ type: "response", request_id: "r1", payload: { event_id: expect.any(String) } });
  expect(push).toMatchObject({
    action: "incoming_event",
    request_id: "r1",
    payload: { event: { text: "Good morning" } },
  });

  // The colleague gets the same event, but the request id means something only to the connection
  // that sent the request.
  const seen = await colleague.waitFor(isPush("incoming_event"));
  expect(seen.request_id).toBeUndefined();
});

test("pushes what each of two requests has changed that arrive together", async () => {
  const sandbox = await startSandbox();
  const socket = await openSocket(sandbox);
  const { body: chat } = await sandbox.call("/sandbox/chats", { text: "Hello" });
  // Nothing is awaited between the two, so the second request can arrive before the first is
  // answered. Each text doubles as the request id, which shows below which request caused which
  // push.
  for (const text of ["First", "Second"])
    socket.send("send_event", { chat_id: chat.chat_id, event: message(text) }, text);
  await socket.waitFor((push) => isPush("incoming_event")(push) && push.request_id === "Second");
  // Exactly two pushes in this order: neither change is lost, reported twice or credited to the
  // other request.
  expect(socket.messages.filter(isPush("incoming_event")).map(({ request_id }) => request_id)).toEqual([
    "First",
    "Second",
  ]);
});

test("makes one message of a repeated request, also after a new connection", async () => {
  const sandbox = await startSandbox();
  const { body: chat } = await sandbox.call("/sandbox/chats", { text: "Hello" });
  const request = { chat_id: chat.chat_id, event: message("Once") };
  // Each request goes over a connection of its own, so what is remembered about a request id can't
  // live in the connection.
  const first = await (await openSocket(sandbox)).ask("send_event", request, "same id");
  const second = await (await openSocket(sandbox)).ask("send_event", request, "same id");
  // The payload holds the id of the event, so equal payloads mean that the second request was
  // answered with the first one's event.
  expect(second.payload).toEqual(first.payload);

  const { body: view } = await sandbox.call(`/sandbox/chats/${chat.chat_id}`, null, { method: "GET" });
  expect(view.messages).toEqual([
    { from: "customer", text: "Hello" },
    { from: "agent", text: "Once" },
  ]);
});

test("keeps notes from the customer and chats from other teams", async () => {
  const sandbox = await startSandbox();
  const socket = await openSocket(sandbox);
  // This agent belongs to a team that the chat isn't given to.
  const stranger = await openSocket(sandbox, "aisha@birchandbloom.example");
  const { body: chat } = await sandbox.call("/sandbox/chats", { text: "Hello" });
  await socket.ask("send_event", { chat_id: chat.chat_id, event: message("A difficult one", "agents") });

  const { body: view } = await sandbox.call(`/sandbox/chats/${chat.chat_id}`, null, { method: "GET" });
  // The customer sees just their own "Hello"; the note, visible to agents, is left out.
  expect(view.messages).toHaveLength(1);
  const refusal = await stranger.ask("mark_events_as_seen", { chat_id: chat.chat_id, seen_up_to: new Date() });
  expect(refusal).toMatchObject({ error: { type: "authorization" } });
  // The refusal above came over the same connection, which keeps messages in order, so earlier
  // pushes to this agent would be here by now.
  expect(stranger.messages.some(isPush("incoming_chat")) || stranger.messages.some(isPush("incoming_event"))).toBe(
    false,
  );
});

test("refuses what it can't do, and goes on", async () => {
  const sandbox = await startSandbox();
  const socket = await openSocket(sandbox);
  // A chat left in the queue has no agent yet, so writing to it is refused although the chat
  // exists.
  const { body: foreign } = await sandbox.call("/sandbox/chats", { text: "Hello", assign: "queue" });
  const { body: own } = await sandbox.call("/sandbox/chats", { text: "Hello" });
  // Each case has an action, its payload and the type of error expected. "constructor" is among
  // them because looking it up in a plain object would find an inherited function instead of
  // nothing. The text of two blanks must fail as an empty one does.
  const cases = [
    ["fly", {}, "not_found"],
    ["constructor", {}, "not_found"],
    ["send_event", { chat_id: "nowhere", event: message("Hi") }, "not_found"],
    ["send_event", { chat_id: foreign.chat_id, event: message("Hi") }, "authorization"],
    ["send_event", { chat_id: own.chat_id, event: message("  ") }, "validation"],
    ["send_event", { chat_id: own.chat_id, event: { type: "file", url: "javascript:alert(1)" } }, "validation"],
    ["send_event", { chat_id: own.chat_id }, "validation"],
    ["tag_thread", { chat_id: own.chat_id, thread_id: "nowhere", tag: "x" }, "not_found"],
    ["tag_thread", { chat_id: own.chat_id, thread_id: own.thread_id, tag: "deleted meanwhile" }, "not_found"],
    ["login", { token: "eu:made-up" }, "authentication"],
  ] as const;
  for (const [action, payload, type] of cases) {
    // The second argument names the failing case, which the loop would otherwise hide.
    expect(await socket.ask(action, payload), `${action} ${JSON.stringify(payload)}`).toMatchObject({
      error: { type },
    });
  }
  // The first isn't JSON, the next two aren't objects, and the last has an action that isn't a
  // string. None has a request id to answer to, so the ping afterwards shows that the connection
  // survived them.
  for (const text of ["{", "[]", "null", '{"action":5}']) socket.sendText(text);
  expect(await socket.ask("ping")).toMatchObject({ payload: {} });
});

test("follows a chat from the queue over a transfer to its end", async () => {
  const sandbox = await startSandbox();
  const nora = await openSocket(sandbox);
  // The capitals are deliberate: the ids in the pushes below are expected in lower case, however
  // the agent signed in.
  const tom = await openSocket(sandbox, "Tom.Becker@birchandbloom.example");
  const { body: chat } = await sandbox.call("/sandbox/chats", { text: "Hello", assign: "queue" });
  const { chat_id } = chat;
  const join = (user_id: string) => ({ chat_id, user_id, user_type: "agent", visibility: "all" });

  await nora.ask("add_user_to_chat", join("nora@birchandbloom.example"));
  // Nora has taken the chat from the queue, so a second agent can't join it; it has to be
  // transferred.
  expect(await tom.ask("add_user_to_chat", join("tom.becker@birchandbloom.example"))).toMatchObject({
    error: { type: "validation" },
  });
  await nora.ask("transfer_chat", {
    id: chat_id,
    target: { type: "agent", ids: ["Tom.Becker@birchandbloom.example"] },
  });
  expect(await tom.waitFor(isPush("chat_transferred"))).toMatchObject({
    payload: { chat_id, transferred_to: { agent_ids: ["tom.becker@birchandbloom.example"] } },
  });
  await tom.ask("send_event", { chat_id, event: message("Mine now") });
  await tom.ask("deactivate_chat", { id: chat_id, ignore_requester_presence: true });
  expect(await nora.waitFor(isPush("chat_deactivated"))).toMatchObject({
    payload: { chat_id, user_id: "tom.becker@birchandbloom.example" },
  });
  // Both refusals are fine here: the chat has ended, and what matters is that nothing more can be
  // sent.
  expect(await tom.ask("send_event", { chat_id, event: message("Too late") })).toMatchObject({
    error: { type: expect.stringMatching(/chat_inactive|authorization/) },
  });

  // A customer's message to a closed chat opens a new thread in the same chat, which refers to the
  // one before.
  await sandbox.call(`/sandbox/chats/${chat_id}/messages`, { text: "One more thing" });
  // An earlier push of the same kind may already have been received, so the text is checked as
  // well.
  const again = await nora.waitFor(
    (push) => isPush("incoming_chat")(push) && JSON.stringify(push.payload).includes("One more thing"),
  );
  expect(again.payload).toMatchObject({ chat: { id: chat_id, thread: { previous_thread_id: chat.thread_id } } });
});

/** Returns the name of who gets a visitor's new chat. */
async function startAsVisitor({ call, signIn }: TestSandbox): Promise<string> {
  // Each call makes a new visitor, so the chat is always a new one and is assigned afresh.
  const { customer_id } = (await call("/sandbox/visitors", { url: "https://shop.example/" })).body;
  await call(`/customer/events?as=${customer_id}`, { events: [{ type: "message", text: "Hello" }] });
  const token = await signIn();
  const { body } = await call("/services/quintaro/v3.6/agent/action/list_chats", {}, { token });
  // Relies on the newest chat being listed first and on the agent coming after the customer among
  // its users.
  return body.chats_summary[0].users.at(-1).name;
}

test("gives new chats to connected agents who accept them, and disconnects when the session ends", async () => {
  const sandbox = await startSandbox();
  const start = () => startAsVisitor(sandbox);
  const tom = await openSocket(sandbox, "tom.becker@birchandbloom.example");
  // The team's AI agent answers first, or else takes what no teammate can.
  expect(await start()).toBe("Fern");
  // From here on the AI agent only steps in when no teammate is available, so Tom is next.
  await sandbox.call("/sandbox/ai-agents/back-up", {});
  expect(await start()).toBe("Tom Becker");
  // Tom is still connected, but being away is enough to pass him over.
  await tom.ask("set_away_status", { away: true });
  expect(await start()).toBe("Fern");

  const token = await sandbox.signIn();
  const nora = await openSocket(sandbox);
  // The session is ended over HTTP, and the socket has to hear of it without a request of its own.
  await sandbox.call("/services/accounts/sessions", null, { method: "DELETE", token });
  expect(await nora.waitFor(isPush("agent_disconnected"))).toMatchObject({
    payload: { reason: "access_token_revoked" },
  });
});

test("whose connection ends during a slow login gets no chats", async () => {
  const sandbox = await startSandbox();
  await sandbox.control.backUpWithAiAgents();
  const tom = await openSocket(sandbox, "tom.becker@birchandbloom.example");
  const token = await sandbox.signIn("tom.becker@birchandbloom.example");
  // The delay holds the login back long enough for the connection to be dropped before it is
  // carried out.
  await sandbox.control.setFaults({ delay_ms: 100 });
  tom.send("login", { token });
  await sandbox.control.setFaults({ socket: "drop" });
  await tom.closed;
  // This login is as slow, and thus the later one.
  await openSocket(sandbox, "aisha@birchandbloom.example");
  // Had the late login counted, Tom would be taken for available and would get this chat, as AI
  // agents are only the back-up here.
  expect(await startAsVisitor(sandbox)).toBe("Fern");
});

test("a team is online as long as somebody of it takes chats", async () => {
  const sandbox = await startSandbox();
  const socket = await openSocket(sandbox);
  const setStatus = (agent_id: string, status: string) => socket.ask("set_routing_status", { agent_id, status });
  await setStatus("tom.becker@birchandbloom.example", "offline");
  // Nora still takes chats, so Tom's going offline doesn't change the team's status.
  expect(socket.messages.some(({ action }) => action === "groups_status_updated")).toBe(false);
  await setStatus("nora@birchandbloom.example", "not_accepting_chats");
  const push = await socket.waitFor(({ action }) => action === "groups_status_updated");
  // The other teams have an AI agent, or somebody else who is there.
  expect(push.payload).toEqual({ groups: [{ id: 2, routing_status: "away" }] });
});
