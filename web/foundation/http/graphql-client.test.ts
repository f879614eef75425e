/*
 * Checks the GraphQL client against a stubbed `fetch`: what it sends, what it resolves to, how
 * often it sends and which events it emits. The event listeners are spies registered once for the
 * whole run, so the counts hold only because the recorded calls are cleared before each test. Fake
 * timers let the waits between retries pass at once.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { AppEvent, eventBus } from "../events/event-bus";
import { createGraphQlClient, type GraphQlClientOptions } from "./graphql-client";

const send = vi.fn<(url: string, request: RequestInit) => Promise<Response>>();
const unauthorized = vi.fn();
const connectionError = vi.fn();
eventBus().on(AppEvent.AUTH.UNAUTHORIZED, unauthorized);
eventBus().on(AppEvent.CONNECTIVITY.CONNECTION_ERROR, connectionError);

beforeEach(() => {
  vi.clearAllMocks();
  vi.stubGlobal("fetch", send);
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

const QUERY = "query Orders($id: ID!) { orders(id: $id) { id } }";

/**
 * Runs the timers before the outcome is awaited: awaiting the request first would hang, since the
 * waits between retries end only when the fake clock moves.
 */
async function request(document: string, options: Partial<GraphQlClientOptions> = {}, call = {}) {
  const client = createGraphQlClient({ baseURL: "http://orders.example/", prefix: "graphql", ...options });
  const outcome = client.request(document, { id: 1 }, call);
  await vi.runAllTimersAsync();
  return outcome;
}

// "X-B" is set by both client and call, and the call wins. The names are expected in lower case
// because `Headers` normalizes them.
it("sends the document with the headers of client, call and agent", async () => {
  send.mockResolvedValue(Response.json({ data: { orders: [] } }));
  const outcome = await request(
    QUERY,
    { headers: { "X-A": "client", "X-B": "client" }, getCredentials: () => "token", getRegion: () => "eu" },
    { headers: { "X-B": "call" } },
  );
  expect(outcome).toEqual({ result: { orders: [] }, error: null });
  const [url, { headers, body }] = send.mock.calls[0] ?? ["", {}];
  expect(url).toBe("http://orders.example/graphql");
  expect(Object.fromEntries(new Headers(headers))).toMatchObject({
    "x-a": "client",
    "x-b": "call",
    "x-region": "eu",
    authorization: "Bearer token",
  });
  expect(JSON.parse(String(body))).toEqual({ query: QUERY, variables: { id: 1 } });
});

// Builds a new response for each request, since a body can be read only once and this test sends
// three. The last request shows that a call's `false` overrides the client's `true`, which brings
// the count to 2.
it("returns the errors of a response, and reports an expired session once", async () => {
  const errors = [{ message: "Who are you?" }];
  send.mockImplementation(async () => Response.json({ errors }, { status: 401 }));
  const { error } = await request(QUERY);
  expect(error).toMatchObject({ message: "GraphQL request failed", type: "http", status: 401, data: { errors } });
  expect(unauthorized.mock.calls).toEqual([[{ url: "http://orders.example/graphql" }]]);

  await request(QUERY, { suppressAuthEvents: true });
  expect(unauthorized).toHaveBeenCalledTimes(1);
  await request(QUERY, { suppressAuthEvents: true }, { suppressAuthEvents: false });
  expect(unauthorized).toHaveBeenCalledTimes(2);
});

// Partial data is dropped, yet the error keeps the status 200.
it("treats errors in a successful response as a failure", async () => {
  send.mockResolvedValue(Response.json({ data: { orders: null }, errors: [{ message: "No" }] }));
  expect((await request(QUERY)).error).toMatchObject({ status: 200, type: "http" });
});

// A query counts as a read: one attempt and three retries make 4. A mutation is an action, which
// isn't repeated after a lost response. Either way the lost connection is announced once, not once
// for each attempt.
it.each([
  [QUERY, 4],
  ["mutation Cancel($id: ID!) { cancel(id: $id) }", 1],
])("after lost responses to %s it has been sent %d times", async (document, times) => {
  send.mockRejectedValue(new TypeError("Failed to fetch"));
  const { error } = await request(document);
  expect(send).toHaveBeenCalledTimes(times);
  expect(error).toMatchObject({ message: "Failed to fetch", type: "internal", status: 0 });
  expect(connectionError).toHaveBeenCalledTimes(1);
});
