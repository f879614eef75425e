/*
 * Runs the client against a local socket server, so that logins, subscriptions and reconnects pass
 * through real connections. `mockHelpDesk` answers logins and counter requests and leaves other
 * frames without a reply. Since frames arrive asynchronously, tests wait with `until` for received
 * requests, handler calls or a new connection ID before they go on.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { stubPage } from "@/testing/page-stubs";
import { type SocketServer, startSocketServer, until } from "@/testing/socket-server";
import type { TicketPushMessage, TicketSocketRequest } from "../fernholt/socket/ticket-socket.types";
import { createFernholtRtm, type FernholtRtmClient } from "./fernholt-rtm";

let server: SocketServer;
let client: FernholtRtmClient;
let pushes: TicketPushMessage[];
/**
 * `responseHandler` is shared by the tests, so one that counts exact calls has to clear it first.
 */
const handlers = { pushHandler: (message: TicketPushMessage) => pushes.push(message), responseHandler: vi.fn() };

/** Mocks the help-desk protocol, assigning ids to connections and counters. */
function mockHelpDesk(): void {
  server.respondToFrame = (frame) => {
    const request = frame as unknown as TicketSocketRequest;
    if (request.action === "login") {
      // Closed connections stay in the list, so the number rises with each reconnect and tells the
      // sessions apart.
      const connectionID = `connection ${server.connections.length}`;
      return { type: "response", action: "login", payload: { connectionID } };
    }
    if ("target" in request && request.target === "sources") {
      const { action, requestID } = request;
      // Differs from the request ID on purpose: view "open" gets "counter of open", which shows
      // whether an unsubscribe carries the server's ID or the view's.
      return { type: "response", target: "sources", action, requestID, payload: { ID: `counter of ${requestID}` } };
    }
    return null;
  };
}

const getRequests = (action: string) =>
  server.received.filter((frame) => frame.action === action) as unknown as TicketSocketRequest[];

beforeEach(async () => {
  vi.spyOn(Math, "random").mockReturnValue(0);
  vi.spyOn(console, "warn").mockImplementation(() => {});
  stubPage();
  pushes = [];
  server = await startSocketServer();
  mockHelpDesk();
  client = createFernholtRtm({
    // Read on demand, so a test can redirect an existing client by changing `server.url`.
    getUrl: () => server.url,
    getAccessToken: async () => "eu:token",
    getDeviceId: () => "device",
  });
});
afterEach(async () => {
  // Goes first, so that the client doesn't take the stopping server for an outage and reconnect.
  client.destroy();
  vi.restoreAllMocks();
  await server.stop();
});

test("one session serves all who ask for it", async () => {
  await Promise.all([client.initialize(handlers), client.initialize(handlers)]);
  await client.initialize(handlers);
  expect(server.connections).toHaveLength(1);
  // Comparing the whole list also proves that three calls led to a single login.
  expect(getRequests("login")).toEqual([{ action: "login", payload: { token: "eu:token", deviceID: "device" } }]);
  expect(client.getConnectionId()).toBe("connection 1");
  server.send({ type: "push", target: "tickets", action: "update", payload: { ID: "t1" } });
  await until(() => pushes.length === 1);
});

test("after a disconnect the ticket and counters are resubscribed, and screens are told to refetch", async () => {
  const onReady = vi.fn();
  client.on("ready", onReady);
  await client.initialize(handlers);
  client.setSubscribedTicketID("t1");
  client.subscribeToTicketListCounter("open", { status: ["open"] });
  // The first subscription must have reached the server before the connection drops, or the count
  // below would differ.
  await until(() => handlers.responseHandler.mock.calls.length > 0);
  // Drops the connection without a closing handshake, as a network failure would.
  server.connections[0]?.terminate();
  await until(() => client.getConnectionId() === "connection 2");
  // One frame is the counter's first subscription, and two follow on the new connection.
  // `setSubscribedTicketID` has sent none itself; the ticket is subscribed at the next login.
  await until(() => getRequests("subscribe").length === 3);
  expect(getRequests("subscribe").slice(1)).toEqual([
    { action: "subscribe", target: "tickets", payload: { ID: "t1" } },
    { action: "subscribe", target: "sources", requestID: "open", payload: { filters: { status: ["open"] } } },
  ]);
  expect(onReady).toHaveBeenCalledTimes(2);
});

test("a counter gets its new filters once the old ones have ended", async () => {
  await client.initialize(handlers);
  handlers.responseHandler.mockClear();
  client.subscribeToTicketListCounter("open", { status: ["open"] });
  await until(() => handlers.responseHandler.mock.calls.length === 1);
  client.resubscribeToTicketListCounter("open", { status: ["pending"] });
  // The change of filters brings two more responses, one to the unsubscribe and one to the new
  // subscribe.
  await until(() => handlers.responseHandler.mock.calls.length === 3);
  client.unsubscribeTicketListCounter("open");
  await until(() => handlers.responseHandler.mock.calls.length === 4);
  // Skips the login frame. The order matters: the old subscription ends before the one with the
  // new filters starts.
  expect(server.received.slice(1).map(({ action, payload }) => [action, payload])).toEqual([
    ["subscribe", { filters: { status: ["open"] } }],
    ["unsubscribe", { ID: "counter of open" }],
    ["subscribe", { filters: { status: ["pending"] } }],
    ["unsubscribe", { ID: "counter of open" }],
  ]);

  // This response has no payload and so no counter ID, which the warning reports as "unknown".
  server.send({ type: "response", target: "sources", action: "subscribe", requestID: "open" });
  await until(() => vi.mocked(console.warn).mock.calls.length > 0);
  expect(console.warn).toHaveBeenCalledWith(
    "Ticket list counter subscription not set. View ID: %s, Counter subscription ID: %s",
    "open",
    "unknown",
  );
});

test("a reset cancels pending work without side effects, and the client can start again", async () => {
  const cancelled = client.initialize(handlers);
  client.reset();
  // A cancelled start resolves; a rejection would fail the test here.
  await cancelled;
  expect(client.getConnectionId()).toBeNull();
  expect(() => client.notify("t1", "ticketTypingStart")).toThrow("Socket is not connected.");
  await client.initialize(handlers);
  client.notify("t1", "ticketTypingStart");
  await until(() => getRequests("notify").length === 1);
});

test("a failed attempt may be repeated", async () => {
  const { url } = server;
  // Nothing of this test listens there, so the attempt fails before it reaches the server, and the
  // next one still becomes "connection 1".
  server.url = "ws://127.0.0.1:1/";
  await expect(client.initialize(handlers)).rejects.toThrow("WebSocket error");
  server.url = url;
  await client.initialize(handlers);
  expect(client.getConnectionId()).toBe("connection 1");
  // The failed attempt must not leave a socket behind that connects later as well.
  expect(server.connections.filter(({ readyState }) => readyState === WebSocket.OPEN)).toHaveLength(1);
});

test("an attempt that a sleeping machine has put past all its time limits fails just once", async () => {
  // Only the timeouts are faked, so that the real socket traffic can go on.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const attempt = client.initialize(handlers);
  // Advances synchronously, so every timer due within the minute fires before any promise callback
  // can react, as after a wake-up. A second rejection that nobody handles would make the test run
  // fail.
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  await expect(attempt).rejects.toThrow();
  await client.initialize(handlers);
});

test("without a token the socket stays closed until there is one again", async () => {
  const getAccessToken = vi
    .fn<() => Promise<string | null>>()
    .mockResolvedValueOnce("eu:token")
    .mockResolvedValue(null);
  client = createFernholtRtm({ getUrl: () => server.url, getAccessToken, getDeviceId: () => "device" });
  await client.initialize(handlers);
  // The fake clock also moves with real time, so that waiting with `until` still works.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  server.connections[0]?.terminate();
  // The client does open a second connection, but closes it when it finds no token to log in with.
  await until(() => server.connections[1]?.readyState === WebSocket.CLOSED);
  await vi.advanceTimersByTimeAsync(120_000);
  vi.useRealTimers();
  // Two minutes have brought no third connection, so the client isn't retrying on a timer.
  expect(server.connections).toHaveLength(2);

  getAccessToken.mockResolvedValue("eu:new");
  // The refreshed sign-in is what makes the client connect again, now with the new token.
  eventBus().emit(AppEvent.AUTH.REFRESHED);
  await until(() => client.getConnectionId() === "connection 3");
});
