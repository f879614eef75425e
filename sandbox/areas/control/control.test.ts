/*
 * Tests the sandbox's control endpoints from the outside. Each test starts its own sandbox,
 * changes it through /sandbox paths, and looks at the effect in the response, the service APIs,
 * the log or an agent's socket. A socket has to be open before the action whose pushes it should
 * catch.
 */
import { expect, test, vi } from "vitest";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { TicketingTeam } from "@/services/fernholt/help-desk.types";
import { openSocket } from "../../testing/open-socket";
import { startSandbox } from "../../testing/start-sandbox";
import { describeCart } from "../customers/cart";

const ACTIONS = "/services/quintaro/v3.6/agent/action";

test("makes a workspace of the wanted size", async () => {
  const { call, signIn } = await startSandbox();
  const token = await signIn();
  // The token from before the reset stays valid after it, so signing in once is enough.
  await call("/sandbox/reset", { chats: 150, events: 700 });
  const first = await call(`${ACTIONS}/list_chats`, { filters: { include_active: true } }, { token });
  expect(first.body.found_chats).toBe(150);
  // The second request sends the page id without the filters. Together the two pages must hold 150
  // distinct ids, which shows that no chat is repeated or left out.
  const second = await call(`${ACTIONS}/list_chats`, { page_id: first.body.next_page_id }, { token });
  const ids = [...first.body.chats_summary, ...second.body.chats_summary].map(({ id }) => id);
  expect(new Set(ids).size).toBe(150);
  // The number of events is for a single thread, not a total shared by the chats: the first chat
  // in the list has all 700.
  const { body } = await call(`${ACTIONS}/list_threads`, { chat_id: ids[0], limit: 4 }, { token });
  expect(body.threads[0].events).toHaveLength(700);

  // A reset without sizes brings back the sample workspace, which is much smaller than the 150
  // chats from before.
  await call("/sandbox/reset");
  expect((await call(`${ACTIONS}/list_chats`, {}, { token })).body.found_chats).toBeLessThan(50);
});

test("makes services fail as often as wanted, each in its own error format", async () => {
  const { call, signIn } = await startSandbox();
  const token = await signIn();
  const list = () => call(`${ACTIONS}/list_chats`, {}, { token });
  const getMe = () => call("/services/accounts/accounts/me", null, { method: "GET", token });
  // The rule with times: 1 strikes once, so the second list call succeeds. Status 0 means no
  // response at all, and the call rejects as it would on a broken network.
  await call("/sandbox/faults", {
    fail: [
      { match: "list_chats", status: 503, error: "service_unavailable", times: 1 },
      { match: "/services/accounts/accounts/me", status: 400, error: "conflict" },
      { match: "get_chat", status: 0 },
    ],
  });
  expect(await list()).toMatchObject({ status: 503, body: { error: { type: "service_unavailable" } } });
  expect((await list()).status).toBe(200);
  // The accounts API gives its error as a plain string, while the agent chat API above nests a
  // type in an object.
  expect(await getMe()).toMatchObject({ status: 400, body: { error: "conflict" } });
  await expect(call(`${ACTIONS}/get_chat`, {}, { token })).rejects.toThrow();
  // An empty body replaces the rules, so nothing fails from here on.
  await call("/sandbox/faults", {});
  expect((await getMe()).status).toBe(200);
});

test("does as asked and loses the response", async () => {
  const sandbox = await startSandbox();
  const { call } = sandbox;
  const token = await sandbox.signIn();
  const socket = await openSocket(sandbox);
  const chat = (await call("/sandbox/chats", { text: "Hi" })).body;
  const message = (text: string) => ({ chat_id: chat.chat_id, event: { type: "message", text, visibility: "all" } });
  // loses_response lets the request take effect and then drops the answer. times: 2 counts HTTP
  // and socket requests together: "First" uses up one, "Second" the other.
  await call("/sandbox/faults", { fail: [{ match: "send_event", loses_response: true, times: 2 }] });
  await expect(call(`${ACTIONS}/send_event`, message("First"), { token })).rejects.toThrow();
  // Not awaited, because no answer will come. The closing of the socket shows that the fault
  // struck.
  void socket.ask("send_event", message("Second"));
  await socket.closed;
  // With a status the caller gets an error response instead of a broken connection, and the
  // message is stored all the same.
  await call("/sandbox/faults", { fail: [{ match: "send_event", loses_response: true, status: 502 }] });
  expect((await call(`${ACTIONS}/send_event`, message("Third"), { token })).status).toBe(502);
  const { body } = await call(`/sandbox/chats/${chat.chat_id}`, null, { method: "GET" });
  // The three messages are in the chat, in order and once each, although no sender was told of a
  // success.
  expect(body.messages.map(({ text }: { text: string }) => text)).toEqual(["Hi", "First", "Second", "Third"]);
});

test("cuts sockets and turns new ones away", async () => {
  const sandbox = await startSandbox();
  const socket = await openSocket(sandbox);
  // Rules match socket actions by name, just as they match HTTP paths. Here the error comes back
  // as the answer to the ping.
  await sandbox.call("/sandbox/faults", { fail: [{ match: "ping", error: "internal", times: 1 }] });
  expect(await socket.ask("ping")).toMatchObject({ error: { type: "internal" } });

  await sandbox.call("/sandbox/faults", { socket: "refuse" });
  // Refusing also closes the sockets that are open already. The code must not be 1000, a normal
  // closure, nor 1002, a protocol error, so that it looks like a lost connection.
  expect([1000, 1002]).not.toContain(await socket.closed);
  await expect(openSocket(sandbox)).rejects.toThrow();
  await sandbox.call("/sandbox/faults", { socket: "accept" });
  // Resolving is the whole check, since openSocket rejects while sockets are refused.
  await openSocket(sandbox);
});

test("remembers what was asked, but no secrets", async () => {
  const sandbox = await startSandbox();
  // Opening the socket also logs in, which is why the log begins with a login that the test
  // doesn't send itself.
  const socket = await openSocket(sandbox);
  await socket.ask("ping");
  // The response doesn't matter here, just how the request is logged.
  await sandbox.call("/services/accounts/token", { grant_type: "refresh_token", refresh_token: "a secret" });
  const { body: log } = await sandbox.call("/sandbox/log", null, { method: "GET" });
  // toMatchObject allows extra fields in an entry but no extra entries, so the request that reads
  // the log must not show up in it.
  expect(log).toMatchObject([
    { kind: "socket", name: "login", payload: { token: "(hidden)" } },
    { kind: "socket", name: "ping" },
    {
      kind: "http",
      name: "/services/accounts/token",
      payload: { grant_type: "refresh_token", refresh_token: "(hidden)" },
    },
  ]);
});

// A body that breaks the schema gives 422, such as a fault without a match. A well-formed request
// for something that doesn't exist gives 404.
test.each([
  ["/sandbox/reset", { chats: -1 }, 422],
  ["/sandbox/chats", {}, 422],
  ["/sandbox/chats", { text: "Hi", assign: "everybody" }, 422],
  ["/sandbox/chats/nowhere/messages", { text: "Hi" }, 404],
  ["/sandbox/faults", { fail: [{ status: 500 }] }, 422],
  ["/sandbox/faults", { socket: "explode" }, 422],
  ["/sandbox/sign-in", { email: "nobody@example.com" }, 404],
  ["/sandbox/nothing", {}, 404],
])("refuses %s with %o", async (path, body, status) => {
  const { call } = await startSandbox();
  expect((await call(path, body)).status).toBe(status);
});

test("lets customers look around, order, leave and write e-mails", async () => {
  const sandbox = await startSandbox();
  const socket = await openSocket(sandbox);
  const { body: visitor } = await sandbox.call("/sandbox/visitors", { url: "https://shop.example/", name: "Ada" });
  await sandbox.call(`/sandbox/visitors/${visitor.customer_id}/pages`, { url: "https://shop.example/cart" });
  await sandbox.call(`/sandbox/visitors/${visitor.customer_id}/orders`, { total: 12.5 });
  await sandbox.call(`/sandbox/visitors/${visitor.customer_id}`, {}, { method: "DELETE" });
  // This is the last of the four pushes, so the earlier ones have arrived by the time the list is
  // read.
  await socket.waitFor(({ action }) => action === "customer_left");
  // Leaves out the answers to requests, such as the login. The last four are compared, because
  // other pushes may have come before the visitor.
  const pushes = socket.messages.flatMap(({ type, action }) => (type === "push" ? action : []));
  expect(pushes.slice(-4)).toEqual(["incoming_customer", "customer_page_updated", "order_created", "customer_left"]);

  const { body: ticket } = await sandbox.call("/sandbox/tickets", {
    from: "ada@example.com",
    subject: "Hi",
    text: "Hello",
  });
  await sandbox.call(`/sandbox/tickets/${ticket.ticket_id}/messages`, { text: "Anybody there?" });
  // The same ticket is found by its short id here and by its long one above. toEqual also makes
  // sure that the answer has no further fields.
  expect((await sandbox.call(`/sandbox/tickets/${ticket.short_id}`, null, { method: "GET" })).body).toEqual({
    status: "open",
    subject: "Hi",
    messages: [
      { from: "customer", text: "Hello" },
      { from: "customer", text: "Anybody there?" },
    ],
    received: [],
  });
});

test("has the AI agent reply in a chat that is assigned to it", async () => {
  const sandbox = await startSandbox();
  const socket = await openSocket(sandbox);
  const { body } = await sandbox.call(
    "/services/quintaro/v3.6/agent/action/list_chats",
    {},
    { token: await sandbox.signIn() },
  );
  // Fern is the AI agent of the sample workspace, so this is a chat in which it replies.
  const chat = body.chats_summary.find(({ users }: ChatSummary) => users.some(({ name }) => name === "Fern"));
  await sandbox.call(`/sandbox/chats/${chat.id}/messages`, { text: "Can I return a plant?" });
  // The customer's message can arrive as an incoming_event too. Waiting for words that the
  // question doesn't have makes sure that this is the answer.
  const answer = await socket.waitFor(
    ({ action, payload }) => action === "incoming_event" && JSON.stringify(payload).includes("within 30 days"),
  );
  expect(answer.payload).toMatchObject({ chat_id: chat.id });
});

// Each row has the options of the reset and the part of the outcome that matters for it. Values
// that a row leaves out, such as moved in the first one, aren't compared.
test.each([
  [
    { workspace: "new", source: "shopify" },
    { chats: 0, accounts: 1, source: "shopify", legacy: 0, progress: { setup_completed: false } },
  ],
  [
    { workspace: "moved", hours_ago: 30 },
    { accounts: 11, source: "website", legacy: 1, moved: 30 },
  ],
])("begins with a business as %o says", async (options, expected) => {
  const { call, signIn } = await startSandbox();
  await call("/sandbox/reset", options);
  const token = await signIn();
  const get = async (path: string) => (await call(`/services/${path}`, null, { method: "GET", token })).body;
  const { found_chats: chats } = (await call(`${ACTIONS}/list_chats`, {}, { token })).body;
  const source = await call("/services/quintaro/v3.6/configuration/action/get_product_source", {}, { token });
  const { legacy_products, created_at } = await get("ruxo/ruxa-onboarding/api/legacy-products");
  // moved is the age of created_at in hours, at 3,600,000 ms each. Rounding absorbs the time the
  // calls take: 30 hours and two seconds still give 30. Without a date it is NaN, which does no
  // harm in a row that doesn't expect it.
  expect({
    chats,
    accounts: (await get("accounts/accounts")).length,
    source: source.body.source_id,
    legacy: legacy_products.length,
    moved: Math.round((Date.now() - Date.parse(created_at)) / 3_600_000),
    progress: await get("ruxo/ruxa-onboarding/api/progress"),
  }).toMatchObject(expected);
  const { scope } = await get("accounts/info");
  // The scope has to go along with the legacy products: present for the moved business, which has
  // one, and absent for the new one.
  expect(scope.includes("accounts:access-to-legacy-products")).toBe(expected.legacy > 0);
});

test("fills and empties a visitor's cart", async () => {
  const sandbox = await startSandbox();
  const socket = await openSocket(sandbox);
  const cart = [{ title: "Olive tree", price: 49.5, quantity: 2 }];
  const { body } = await sandbox.call("/sandbox/visitors", { url: "https://shop.example/cart", cart });
  const arrival = await socket.waitFor(({ action }) => action === "incoming_customer");
  const { session_fields: fields } = arrival.payload as Customer;
  // The cart travels as JSON inside the last session field, where price is called value and
  // quantity is called qty. The total is 2 × 49.5 = 99.
  expect(JSON.parse(fields?.at(-1)?.cca_cart_content ?? "")).toMatchObject({
    total: 99,
    currency: "USD",
    items: [{ title: "Olive tree", value: 49.5, qty: 2 }],
  });
  await sandbox.call(`/sandbox/visitors/${body.customer_id}/cart`, { cart: [] });
  const change = await socket.waitFor(({ action }) => action === "customer_updated");
  // An emptied cart must be announced too, with the session fields of an empty cart. The push has
  // the id and those fields, not the whole customer.
  expect(change.payload).toEqual({ id: body.customer_id, session_fields: describeCart([]) });
});

test("lets Google ask for a forwarding, and mail to each address find its team", async () => {
  const { call, signIn } = await startSandbox();
  const token = await signIn();
  // A call with a body is a POST and one without is a GET.
  const desk = async (path: string, body?: unknown) =>
    (await call(`/services/fernholt/v1/${path}`, body, { method: body ? "POST" : "GET", token })).body;
  const { body: request } = await call("/sandbox/forwarding-request", { link: "https://google.example/yes" });
  const [license] = await desk("licenses");
  expect(license.settings.googleForwarding).toEqual({
    ticketID: request.ticket_id,
    link: "https://google.example/yes",
  });
  // The request comes from Google and not from a customer, so its ticket must not name one.
  expect((await desk(`tickets/${request.ticket_id}`)).source.customerID).toBeUndefined();

  const returns = (await desk("teams")).find(({ name }: TicketingTeam) => name === "Returns");
  const mailbox = { licenseID: license.ID, name: "refunds", teamID: returns.ID, description: "returns@shop.example" };
  const { ID } = await desk("mailboxes", mailbox);
  // The address is the license id, a dash and the mailbox's name. Mail to it has to land with the
  // mailbox's team, which is Returns.
  const to = `${license.ID}-refunds@mail.ruxo-app.example`;
  const { body: ticket } = await call("/sandbox/tickets", {
    from: "ada@example.com",
    to,
    subject: "Hi",
    text: "Hello",
  });
  expect((await desk(`tickets/${ticket.ticket_id}`)).assignment.team.ID).toBe(returns.ID);

  await desk("forwardingEmails", { email: "returns@shop.example", mailboxID: ID });
  await desk("forwardingEmails", { email: "nobody@shop.example", mailboxID: ID });
  expect((await desk(`mailboxes/${ID}`)).isActive).toBe(true);
  // The ticket of the test mail comes with a delay, so the search is repeated for up to three
  // seconds. Two addresses were added, but just one ticket may be found.
  await vi.waitFor(async () => expect((await desk("tickets?query=forwarding+works")).tickets).toHaveLength(1), 3000);
});

// The rows send the same reset and differ only in the Origin header, by which a browser says what
// page a request comes from.
test.each([
  ["https://elsewhere.example", 403],
  ["http://localhost:4780", 200],
])("answers a page of %s with status %i", async (Origin, status) => {
  const { call } = await startSandbox();
  expect((await call("/sandbox/reset", {}, { headers: { Origin } })).status).toBe(status);
});
