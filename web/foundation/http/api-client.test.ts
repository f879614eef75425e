/*
 * Tests the API client over real HTTP against a local server, so that lost connections and broken
 * bodies are real ones. The server records each request and then passes it to `handleRequest`,
 * which a test replaces to choose the answer. A call to the client resolves to an object with
 * `result`, `error` and the raw `response`, so failures are checked as values rather than caught.
 * The number of recorded requests shows whether the client repeated one.
 */
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { AppEvent, eventBus } from "../events/event-bus";
import { createApiClient } from "./api-client";
import { ApiError, getApiErrorPayload, isNetworkError } from "./api-error";

type RequestHandler = (request: IncomingMessage, response: ServerResponse) => void;

/**
 * Shared by the server and the tests, and set back to a plain success before each test.
 */
let handleRequest: RequestHandler;
let requests: { method?: string; url?: string; headers: IncomingMessage["headers"]; body: string }[];
const server = createServer(async (request, response) => {
  let body = "";
  // The body is read to its end and recorded before the handler runs, so a handler sees its own
  // request in `requests` and the first one has the length 1.
  for await (const chunk of request) body += chunk;
  requests.push({ method: request.method, url: request.url, headers: request.headers, body });
  handleRequest(request, response);
});
let origin: string;

beforeAll(async () => {
  // Port 0 lets the system pick a free port. The origin is therefore known only after listening,
  // and clients have to be created inside the tests.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => server.close());
beforeEach(() => {
  requests = [];
  handleRequest = json(200, { ok: true });
});

const json =
  (status: number, body: unknown, headers: Record<string, string> = {}): RequestHandler =>
  (_, response) =>
    response.writeHead(status, { "Content-Type": "application/json", ...headers }).end(JSON.stringify(body));

/**
 * The options come last, so a test can replace any default, including the credentials.
 */
function createClient(options: Partial<Parameters<typeof createApiClient>[0]> = {}) {
  return createApiClient({
    baseURL: `${origin}/service/`,
    prefix: "/v1/things",
    getCredentials: () => "eu:secret",
    getRegion: () => "eu",
    ...options,
  });
}

function listen(event: typeof AppEvent.AUTH.UNAUTHORIZED | typeof AppEvent.CONNECTIVITY.CONNECTION_ERROR) {
  // A new mock for each call hears only what is announced after it was registered.
  const heard = vi.fn();
  eventBus().on(event, heard);
  return heard;
}

it("sends a JSON body below the prefix, with credentials and region", async () => {
  const { result, error } = await createClient().post("list", { json: { limit: 2 } });
  expect({ result, error }).toEqual({ result: { ok: true }, error: null });
  expect(requests[0]).toMatchObject({
    method: "POST",
    url: "/service/v1/things/list",
    body: '{"limit":2}',
    headers: { authorization: "Bearer eu:secret", "x-region": "eu", "content-type": "application/json" },
  });
});

it("doesn't send the credentials to another host", async () => {
  // Both names lead to this machine but count as different hosts, so one server can play the
  // client's own service and the foreign one.
  const elsewhere = origin.replace("127.0.0.1", "localhost");
  await createClient({ baseURL: `${elsewhere}/service/` }).get(`${origin}/other`);
  expect(requests[0]?.url).toBe("/other");
  expect(requests[0]?.headers).not.toHaveProperty("authorization");
  expect(requests[0]?.headers).not.toHaveProperty("x-region");
});

it("turns an error response into an error of the service's class", async () => {
  class ThingsError extends ApiError {
    override name = "ThingsError";
  }
  handleRequest = json(422, { error: { type: "validation", message: "No limit" } });
  const { result, error, response } = await createClient({ ErrorClass: ThingsError }).get("list");
  expect(result).toBeNull();
  expect(response.status).toBe(422);
  expect(error).toBeInstanceOf(ThingsError);
  expect(error).toMatchObject({
    status: 422,
    type: "http",
    request: { method: "GET", url: `${origin}/service/v1/things/list` },
  });
  expect(getApiErrorPayload(error?.data)).toEqual({ type: "validation", message: "No limit" });
});

// The setting of a single call wins over that of the client, and `undefined` falls back to the
// client's. In the last row, `false` brings back the event that the client suppresses.
it.each([
  { client: false, call: undefined, heard: 1 },
  { client: true, call: undefined, heard: 0 },
  { client: true, call: false, heard: 1 },
])("announces an expired session unless told not to: $client, $call", async ({ client, call, heard }) => {
  handleRequest = json(401, {});
  const unauthorized = listen(AppEvent.AUTH.UNAUTHORIZED);
  const { error } = await createClient({ suppressAuthEvents: client }).get("list", { suppressAuthEvents: call });
  expect(unauthorized).toHaveBeenCalledTimes(heard);
  // The flag on the error has to agree with the event: a suppressed 401 doesn't count as an
  // expired session either.
  expect(error?.isSessionExpiry).toBe(heard === 1);
});

it("repeats a request whose token was replaced before it was refused", async () => {
  const unauthorized = listen(AppEvent.AUTH.UNAUTHORIZED);
  let token = "eu:old";
  handleRequest = (request, response) => {
    const isOld = request.headers.authorization === "Bearer eu:old";
    // Replaced before the 401 is sent, so by the time the client reads the answer,
    // `getCredentials` returns another token than the one refused. That makes a repeat worthwhile,
    // even for a write.
    token = "eu:new";
    json(isOld ? 401 : 200, "done")(request, response);
  };
  const { result } = await createClient({ getCredentials: () => token }).post("create", { json: {} });
  expect(result).toBe("done");
  expect(unauthorized).not.toHaveBeenCalled();
});

const cut: RequestHandler = ({ socket }) => socket.destroy();
/**
 * Promises 9 bytes but sends one and closes, so the client gets a status of 200 and then loses the
 * body.
 */
const cutBody: RequestHandler = (_, response) =>
  response.writeHead(200, { "Content-Length": 9, Connection: "close" }).end("{");

// The error has the status 0 in both cases, while the raw response differs: 200 if the headers had
// arrived, and 500 if there was no answer at all.
it.each([
  { when: "before the headers", handler: cut, status: 500 },
  { when: "in the body", handler: cutBody, status: 200 },
])("reports a connection lost $when, and sends a write only once", async ({ handler, status }) => {
  const lost = listen(AppEvent.CONNECTIVITY.CONNECTION_ERROR);
  handleRequest = handler;
  const { error, response } = await createClient().post("create", { json: {} });
  // The server may have carried out the write before the connection broke, so a repeat could
  // create the thing twice.
  expect(requests).toHaveLength(1);
  expect(lost).toHaveBeenCalledOnce();
  expect(isNetworkError(error)).toBe(true);
  expect(error).toMatchObject({ status: 0, type: "internal" });
  expect(response.status).toBe(status);
});

it.each([
  ["before the headers", cut],
  ["in the body", cutBody],
])("retries what does no harm twice after a connection lost %s", async (_, lose) => {
  // Odd requests fail and even ones succeed. The list isn't emptied between the two calls, so the
  // first takes requests 1 and 2, and the second takes 3 and 4.
  handleRequest = (request, response) => (requests.length % 2 === 1 ? lose : json(200, "here"))(request, response);
  expect((await createClient().get("list")).result).toBe("here");
  expect((await createClient().post("update_thing", { json: {} })).result).toBe("here");
});

// The last column counts all requests, so 2 means one repeat. All of these are POST requests, so
// the method can't tell reads from writes. Updates and deletions are repeated even after a 500,
// reads after a 502 but not after a 500, and `create` not even after a 502.
it.each([
  ["create", 502, 1],
  ["update_thing", 500, 2],
  ["things/delete", 500, 2],
  ["list_things", 502, 2],
  ["list_things", 500, 1],
  ["things/get", 502, 2],
])("knows from the path %s whether to repeat it after status %d", async (path, status, count) => {
  // Only the first request fails, so a single repeat is enough to succeed.
  handleRequest = (request, response) => json(requests.length === 1 ? status : 200, "done")(request, response);
  await createClient().post(path, { json: {} });
  expect(requests).toHaveLength(count);
});

it("sends only once what must not be repeated at all", async () => {
  handleRequest = json(429, "later");
  // With `dontRetry` the 429 reaches the caller as the error of the only attempt.
  expect((await createClient().post("create", { json: {}, dontRetry: true })).error?.status).toBe(429);
  expect(requests).toHaveLength(1);
});

it("keeps the raw response when its body can't be parsed", async () => {
  handleRequest = (_, response) => response.end("<html>");
  const { error, response } = await createClient().get("list");
  expect(response.status).toBe(200);
  // The failure lies in reading the body, so the error has the status 0 although the response says
  // 200. Asked for as text, the same body is a valid result.
  expect(error).toMatchObject({ type: "internal", status: 0 });
  expect((await createClient().get("list", { responseType: "text" })).result).toBe("<html>");
});

it("returns a body that can't be serialised as an error, and sends nothing", async () => {
  // `JSON.stringify` throws on a BigInt. The client has to return that as its own kind of error,
  // and not as a network error, since no connection was involved.
  const { error } = await createClient().post("one", { json: { count: 1n } });
  expect(error).toBeInstanceOf(ApiError);
  expect(isNetworkError(error)).toBe(false);
  expect(requests).toEqual([]);
});
