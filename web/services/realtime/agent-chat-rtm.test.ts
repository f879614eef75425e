/*
 * Runs the socket client against a test server and checks login, requests, pushes, retries,
 * heartbeats, reconnection and the connection status. The start function connects a client and
 * counts its ready events, which follow a successful login. A test changes the response to an
 * action through server.answers: null leaves the request unanswered, and an error object rejects
 * it. What the client really sent is then read from server.received or server.countOf.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { deferred } from "@/foundation/async/promise-utils";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { stubPage } from "@/testing/page-stubs";
import { type SocketServer, startSocketServer, until } from "@/testing/socket-server";
import { AgentChatApiError } from "../agent-chat/agent-chat-api.error";
import type { SocketPush } from "../agent-chat/socket.types";
import { type AgentChatRtmClient, type AgentChatRtmOptions, createAgentChatRtm } from "./agent-chat-rtm";
import { buildAgentChatRtmUrl } from "./agent-chat-rtm-url";

const message = { chat_id: "chat", event: { type: "message", text: "Hello", visibility: "all" } } as const;

let server: SocketServer;
let client: AgentChatRtmClient;
let readyCount: number;

async function start(options?: Partial<AgentChatRtmOptions>): Promise<void> {
  // A test's own options are spread last, so they replace these defaults.
  client = createAgentChatRtm({ getUrl: () => server.url, getAccessToken: async () => "eu:token", ...options });
  readyCount = 0;
  client.on("ready", () => readyCount++);
  // This resolves without waiting for the login, even while the token is still pending. Tests that
  // need a logged-in client therefore wait until readyCount is 1.
  await client.connect();
}

beforeEach(async () => {
  // Reconnect without a delay.
  vi.spyOn(Math, "random").mockReturnValue(0);
  vi.spyOn(console, "warn").mockImplementation(() => {});
  stubPage();
  server = await startSocketServer();
});
afterEach(async () => {
  client.destroy();
  vi.restoreAllMocks();
  await server.stop();
});

test("logs in, resolves with the service's responses and forwards every push", async () => {
  const pushes: SocketPush[] = [];
  await start();
  client.on("push", (push) => pushes.push(push));
  await until(() => readyCount === 1);
  expect(server.received[0]?.payload).toEqual({
    token: "eu:token",
    application: { name: "Ruxo App", version: "1.0.0" },
  });
  expect(client.getStatusService().getStatus()).toBe("healthy");

  // A push may arrive before the response to the request that caused it.
  server.answers.send_event = ({ request_id }) => {
    server.send({ type: "push", action: "incoming_event", request_id, payload: {} });
    return { payload: { event_id: "event" } };
  };
  const response = await client.send("send_event", message, { requestId: "mine" });
  expect(response).toEqual({ event_id: "event" });
  expect(pushes).toEqual([{ type: "push", action: "incoming_event", request_id: "mine", payload: {} }]);
});

test("what is sent before the first login waits for it", async () => {
  const token = deferred<string>();
  await start({ getAccessToken: () => token.promise });
  // Both actions are sent while the login still lacks its token. They must be held back and then
  // go out after it, in their original order.
  const sent = ["1", "2"].map((requestId) => client.send("send_event", message, { requestId }));
  token.resolve("eu:token");
  await Promise.all(sent);
  expect(server.received.map(({ action }) => action)).toEqual(["login", "send_event", "send_event"]);
  expect(server.received.slice(1).map(({ request_id }) => request_id)).toEqual(["1", "2"]);
});

test("without a connection that was ever opened, a failed action is no trouble, and there is nothing to reopen", async () => {
  client = createAgentChatRtm({ getUrl: () => server.url, getAccessToken: async () => "eu:token", actionTimeout: 10 });
  // Nothing has called connect, so the action has to fail instead of waiting forever. Neither this
  // nor the call to reconnect may move the status away from "not_initialized".
  await expect(client.send("send_event", message)).rejects.toThrow("Socket is not connected.");
  client.reconnect();
  const status = client.getStatusService();
  expect([status.getStatus(), status.getIsReconnecting()]).toEqual(["not_initialized", false]);
});

test("a rejected action identifies its request and doesn't affect the connection status", async () => {
  await start();
  await until(() => readyCount === 1);
  server.answers.send_event = () => ({ error: { type: "chat_inactive", message: "Chat is not active" } });
  // Turns the rejection into a value, so that its class and its fields can both be checked.
  const failure = await client.send("send_event", message, { requestId: "mine" }).catch((error) => error);
  expect(failure).toBeInstanceOf(AgentChatApiError);
  expect(failure).toMatchObject({ errorType: "chat_inactive", requestId: "mine" });
  expect(client.getStatusService().getStatus()).toBe("healthy");
});

test("actions fail when the socket closes or no response arrives", async () => {
  await start({ actionTimeout: 300 });
  await until(() => readyCount === 1);
  server.answers.send_event = () => null;
  await expect(client.send("send_event", message)).rejects.toThrow("No answer within 300ms");
  // Silence counts against the connection, whereas a rejected action, which is still an answer,
  // leaves the status healthy.
  expect(client.getStatusService().getStatus()).toBe("struggling");

  // After so long, a second attempt could close what the customer has written meanwhile.
  server.answers.deactivate_chat = () => null;
  const closing = { id: "chat", ignore_requester_presence: true };
  await expect(client.send("deactivate_chat", closing, { enableRetry: true })).rejects.toThrow("No answer");
  expect(server.countOf("deactivate_chat")).toBe(1);

  const cutOff = client.send("send_event", message);
  // Cuts the socket while a request is open. The request fails with another message than a timeout
  // does, and the client logs in again by itself, hence the second ready event.
  server.connections[0]?.terminate();
  await expect(cutOff).rejects.toThrow("Socket is not connected.");
  await until(() => readyCount === 2);
  expect(client.getStatusService().getStatus()).toBe("healthy");
});

test("only idempotent actions are retried, after the delay that the service specifies", async () => {
  await start();
  await until(() => readyCount === 1);
  // The first attempt takes the error, the second takes undefined and succeeds. The service gives
  // retry_after in seconds, so 0.05 means a wait of 50 ms. The check below accepts 49, as a timer
  // may seem to fire slightly early when measured in whole milliseconds.
  const refusals = [{ type: "too_many_requests", message: "", data: { retry_after: 0.05 } }, undefined];
  server.answers.mark_events_as_seen = () => {
    const error = refusals.shift();
    return error ? { error } : { payload: {} };
  };
  const begin = Date.now();
  await client.send("mark_events_as_seen", { chat_id: "chat", seen_up_to: "now" }, { enableRetry: true });
  expect(Date.now() - begin).toBeGreaterThanOrEqual(49);
  expect(server.countOf("mark_events_as_seen")).toBe(2);

  // This refusal isn't retried, although retries are enabled and it comes with a retry_after.
  server.answers.deactivate_chat = () => ({ error: { type: "validation", message: "", data: { retry_after: 1 } } });
  const deactivation = client.send(
    "deactivate_chat",
    { id: "chat", ignore_requester_presence: true },
    { enableRetry: true },
  );
  await expect(deactivation).rejects.toThrow();
  expect(server.countOf("deactivate_chat")).toBe(1);
});

test("a half-open connection is given up after two silent heartbeats", async () => {
  await start({ heartbeat: { interval: 20, timeout: 10 } });
  await until(() => readyCount === 1);
  // The socket stays open but pings go unanswered, so only the heartbeat can notice. A second
  // connection with a second ready event shows that the client has replaced the socket.
  server.answers.ping = () => null;
  await until(() => server.connections.length === 2 && readyCount === 2);
  // Pings on the new connection go unanswered and are counted too, so the exact number depends on
  // timing.
  expect(server.countOf("ping")).toBeGreaterThanOrEqual(2);
});

test("a socket survives an outage by responding to a liveness probe, and what failed meanwhile is forgotten", async () => {
  await start({ actionTimeout: 30 });
  await until(() => readyCount === 1);
  server.answers.send_event = () => null;
  // The unanswered action comes first so that there is a failure to forget. Once the probe is
  // answered, the status must be healthy again.
  await expect(client.send("send_event", message)).rejects.toThrow("No answer");
  eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_ERROR, { error: new Error("lost") });
  eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_RECOVERED, {});
  await until(() => server.countOf("ping") === 1 && client.getStatusService().getStatus() === "healthy");
  // There was no second ready event, so the old socket was kept and no new login took place.
  expect(readyCount).toBe(1);
});

test("an expired session redirects to sign-in, and the login is retried", async () => {
  const unauthorized = vi.fn();
  eventBus().on(AppEvent.AUTH.UNAUTHORIZED, unauthorized);
  server.answers.login = () => {
    // The refusal removes itself, so the next login gets the server's default answer.
    server.answers.login = undefined;
    return { error: { type: "authentication", message: "Invalid access token" } };
  };
  // The missing token sends no login but does emit an unauthorized event. The first login is
  // refused and emits the second event. The next login succeeds, as the server refuses just once,
  // which makes two logins and two events.
  const tokens = [null, "eu:expired", "eu:expired"];
  await start({ getAccessToken: async () => (tokens.length > 0 ? (tokens.shift() ?? null) : "eu:token") });
  await until(() => readyCount === 1);
  expect(server.countOf("login")).toBe(2);
  expect(unauthorized).toHaveBeenCalledTimes(2);
  eventBus().off(AppEvent.AUTH.UNAUTHORIZED, unauthorized);
});

test("a user without chat access has no connection trouble, and doesn't retry the login in a tight loop", async () => {
  server.answers.login = () => ({ error: { type: "authorization", message: "The account has no access to chats" } });
  let refusals = 0;
  await start();
  client.on("refused", () => refusals++);
  await expect(client.send("send_event", message)).rejects.toThrow("Socket is not connected.");
  await until(() => refusals === 1);
  // Math.random is mocked to return 0 so that reconnecting has no delay. A client that kept
  // retrying would send further logins within these 50 ms.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(server.countOf("login")).toBe(1);
  expect(client.getStatusService().getStatus()).toBe("not_initialized");
});

test("the URL names the region of the account", () => {
  const baseUrl = "https://chat.example/services/quintaro/";
  // The path of the base URL is kept, and compress=false is written out, since only undefined
  // leaves the parameter away.
  expect(buildAgentChatRtmUrl({ baseUrl, getRegion: () => "eu", compress: false })).toBe(
    "wss://chat.example/services/quintaro/v3.5/agent/rtm/ws?region=eu&compress=false",
  );
  expect(() => buildAgentChatRtmUrl({ baseUrl, getRegion: () => null })).toThrow(
    "Region not specified. Could not create RTM client url.",
  );
});
