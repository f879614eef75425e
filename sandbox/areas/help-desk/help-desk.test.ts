/*
 * Tests the help desk from outside, through its HTTP interface, its socket and the sandbox's
 * controls for customers' messages and faults. Apart from the check of a day's edges, which calls
 * its function directly, the tests start a sandbox of their own through a helper that signs an
 * agent in and returns a function for requests. Tests of pushes then open one or more sockets with
 * such a token. Sample names, teams and counts are written into the expectations, so a change of
 * the sample data can break them.
 */
import { expect, onTestFinished, test } from "vitest";
import { WebSocket } from "ws";
import type { TicketingTeam } from "@/services/fernholt/help-desk.types";
import type { TicketPushMessage } from "@/services/fernholt/socket/ticket-socket.types";
import type { Ticket, TicketAttachment, TicketsPage } from "@/services/fernholt/tickets/tickets.types";
import { startSandbox, type TestSandbox } from "../../testing/start-sandbox";
import { TeamId } from "./sample-tickets/ids";
import { SHORT_TICKETS } from "./sample-tickets/short-tickets";
import { readTime } from "./tickets/filter-times";

/**
 * Without an email the sandbox's default agent signs in, and without a number of tickets the
 * sample stays as it was started. The reset comes before signing in, so the token is issued for
 * the state that the test goes on to use.
 */
async function openHelpDesk(email?: string, tickets?: number) {
  const sandbox = await startSandbox();
  if (tickets) await sandbox.control.reset({ tickets });
  const token = await sandbox.signIn(email);
  const call = (method: string, path: string, body?: unknown, headers?: Record<string, string>) =>
    sandbox.call(`/services/fernholt/v1/${path}`, body, { method, token, headers });
  return { sandbox, token, call };
}

/**
 * Returns the stored attachments; callers rely on them having the order of the names. The content
 * is derived from the name, so that a later download can be recognised.
 */
async function upload({ origin }: TestSandbox, token: string, transactionId: string, names: string[]) {
  const form = new FormData();
  for (const name of names) form.append("attachments", new File([`Content of ${name}`], name));
  // No Content-Type is given, because fetch must add the multipart boundary to it by itself.
  const response = await fetch(`${origin}/services/fernholt/v1/transactions/${transactionId}/attachments`, {
    method: "POST",
    headers: { Authorization: `Bearer ${token}` },
    body: form,
  });
  return (await response.json()) as TicketAttachment[];
}

/** Logs in to the help desk's socket; `next` waits for the first message that fits. */
async function openSocket({ origin }: TestSandbox, token: string) {
  // Only the first match is replaced, which turns http into ws and https into wss.
  const socket = new WebSocket(`${origin.replace("http", "ws")}/services/fernholt/ws`);
  onTestFinished(() => socket.terminate());
  // Keeps what has arrived, so that a test can also wait for a message that came before it asked.
  const messages: (TicketPushMessage & { payload?: { connectionID?: string } })[] = [];
  const listeners = new Set<() => void>();
  // Registered before the socket opens, so that no early message is missed.
  socket.on("message", (data) => {
    messages.push(JSON.parse(String(data)));
    for (const listener of listeners) listener();
  });
  await new Promise((resolve) => socket.on("open", resolve));
  // Searches from the oldest message on, so the condition must be narrow enough not to fit an
  // earlier one. If nothing ever fits, the promise stays pending and the test runs into its time
  // limit.
  const next = (fits: (message: TicketPushMessage) => boolean) =>
    new Promise<(typeof messages)[number]>((resolve) => {
      const check = () => {
        const message = messages.find(fits);
        if (message) resolve(message);
      };
      listeners.add(check);
      // Checks at once, as the message may be there already and no further one may come to trigger
      // the listener.
      check();
    });
  const send = (request: unknown) => socket.send(JSON.stringify(request));
  // Resolves when the connection has really ended, not when closing begins.
  const close = () =>
    new Promise((resolve) => {
      socket.on("close", resolve);
      socket.close();
    });
  send({ action: "login", payload: { token, deviceID: null } });
  // Login is the only request so far, so the first response must be its answer, whether it
  // succeeded or not.
  const login = await next(({ type }) => type === "response");
  return { send, close, next, messages, connectionId: login.payload?.connectionID ?? "" };
}

// A plus sign in a query stands for a space. The search for prize expects nothing, although a
// requester in spam is called Win A Prize, and the two words of "number oliver" show that their
// order doesn't matter.
test.each([
  [
    "status[]=open&hasAssignee=false&assignment.team.ID=MY_TEAMS&silo=tickets",
    ["Jack Turner", "Ingrid Berg", "Mia Hoffmann"],
  ],
  ["assignment.agent.ID[]=ME&status[]=open", ["Emma Wilson"]],
  ["deliveryStatus[]=bounced&deliveryUpdatedAtFrom=-7D", ["Beatriz Costa"]],
  ["query=prize", []],
  ["query=number+oliver", ["Oliver Grant"]],
  ["silo=spam", ["Win A Prize"]],
  ["query=VAT+number", ["Oliver Grant"]],
  ["rate[]=any", ["Camille Roux"]],
  ["createdDateFrom=-1H", []],
])("lists tickets by %s", async (query, customers) => {
  // Asks for just as many tickets as there are short ones, so that the expected names can be
  // listed in full.
  const { call } = await openHelpDesk(undefined, SHORT_TICKETS.length);
  const { body } = await call("GET", `tickets?${query}`);
  const page = body as TicketsPage;
  // Sets ignore the order, but also hide duplicates. The total below catches these: two tickets of
  // one customer would give one name and a total of 2.
  expect(new Set(page.tickets.map(({ requester }) => requester.name))).toEqual(new Set(customers));
  expect(page.totalTickets).toBe(customers.length);
});

// An ignored filter would silently list more tickets than were asked for, so the request has to
// fail as a whole.
test("refuses a filter that it doesn't know", async () => {
  const { call } = await openHelpDesk();
  expect(await call("GET", "tickets?mood[]=good&page=1&sortBy=lastMessageAt")).toMatchObject({ status: 422 });
});

// Clocks in Berlin go forward on this day. It begins at UTC+1, thus at 23:00 UTC the day before,
// and ends at UTC+2, thus just before 22:00 UTC. It has only 23 hours, so adding 24 to its start
// would give a wrong end.
test("a day in a filter is a whole day of the time zone", () => {
  const edges = (["start", "end"] as const).map((edge) =>
    new Date(readTime("2026-03-29", edge, "Europe/Berlin")).toISOString(),
  );
  expect(edges).toEqual(["2026-03-28T23:00:00.000Z", "2026-03-29T21:59:59.999Z"]);
});

test("cursors skip and repeat nothing when the ticket at the cursor moves", async () => {
  const { sandbox, call } = await openHelpDesk();
  const list = async (query: string) => (await call("GET", `tickets?${query}`)).body as TicketsPage;
  const getIds = ({ tickets }: TicketsPage) => tickets.map(({ ID }) => ID);
  const all = getIds(await list("pageSize=10"));
  // The cursor holds the ID of a ticket and the value it was sorted by when the page was made.
  const { next } = await list("pageSize=5");
  const from = (side: string) => list(`pageSize=5&${side}.ID=${next?.ID}&${side}.value=${next?.value}`);
  // The cursor stands on the fifth ticket, at index 4, and leaves it out: the four before it are
  // indexes 0 to 3.
  expect(getIds(await from("prev"))).toEqual(all.slice(0, 4));
  // A new message moves this ticket within the order. Paging must go on from the value in the
  // cursor, not from the ticket's present position, and so still yield indexes 5 to 9.
  await sandbox.control.writeToTicket(next?.ID ?? "", "Any news?");
  expect(getIds(await from("next"))).toEqual(all.slice(5));
});

test("the sample has every kind of event and source, all in the past and in order", async () => {
  const { call } = await openHelpDesk();
  const { tickets } = (await call("GET", "tickets?eventsScope=full&pageSize=100&silo[]=tickets&silo[]=spam"))
    .body as TicketsPage;
  // These two numbers are exact, so they have to be raised when the sample gains a kind of event
  // or source.
  expect(new Set(tickets.flatMap(({ events = [] }) => events.map(({ type }) => type))).size).toBe(16);
  expect(new Set(tickets.map(({ source }) => source.detailedSource)).size).toBe(13);
  for (const { events = [] } of tickets) {
    // The present time is added as the last entry. If an event lay in the future, sorting would
    // move it behind that entry and the comparison would fail.
    const dates = [...events.map(({ date }) => date), new Date().toISOString()];
    expect(dates).toEqual(dates.toSorted());
  }
});

// A second of uninterrupted computing, which a busy machine stretches beyond the default limit.
test("makes and lists 10,000 tickets", { timeout: 30_000 }, async () => {
  const { call } = await openHelpDesk(undefined, 10_000);
  const { body } = await call("GET", "tickets?silo[]=tickets&silo[]=archive&silo[]=spam&silo[]=trash");
  // No page size is requested, so 250 pages for 10,000 tickets also fixes the default at 40 per
  // page.
  expect(body).toMatchObject({ totalTickets: 10_000, totalPages: 250 });
});

test("the customer receives a reply with its formatting, image and file, and never a note", async () => {
  const { sandbox, token, call } = await openHelpDesk();
  const { ticket_id: id } = await sandbox.control.startTicket({
    from: "ada@example.com",
    html: "<p>Hi &amp; hello</p>",
  });
  const { body: transaction } = await call("POST", "transactions", { type: "ticket" });
  // Only the image is referred to in the text below. The other file is expected to travel along as
  // an ordinary attachment.
  const [image] = await upload(sandbox, token, transaction.ID, ["pot.png", "list.txt"]);
  const richTextObj = [
    {
      type: "bulleted-list",
      children: ["One", "Two"].map((text) => ({ type: "list-item", children: [{ text, bold: true }] })),
    },
    {
      type: "paragraph",
      children: [
        { text: "See " },
        { type: "image", resourceID: image?.ID, children: [{ text: "" }] },
        { text: "here" },
      ],
    },
  ];
  const cc = [{ email: "bob@example.com" }];
  await call("PATCH", `tickets/${id}`, { message: { richTextObj }, transactionID: transaction.ID, cc });
  // The private note comes after the reply. The delivery status checked next must therefore still
  // be that of the reply.
  const { body } = await call("PATCH", `tickets/${id}`, { message: { text: "Secret" }, isPrivate: true, cc: [] });
  expect(body.deliveryStatus).toBe("sent");
  const { messages, received } = await sandbox.control.getTicket(id);
  // The customer's HTML has become plain text here, with its entity decoded.
  expect(messages[0]?.text).toBe("Hi & hello");
  // An array in toMatchObject must also agree in length, so a second e-mail, such as one with the
  // note, would fail the test.
  expect(received).toMatchObject([
    {
      to: "ada@example.com",
      cc: ["bob@example.com"],
      text: "One\nTwo\nSee here",
      html: `<ul><li><strong>One</strong></li><li><strong>Two</strong></li></ul><p>See <img src="cid:${image?.cid}">here</p>`,
      images: [{ name: "pot.png" }],
      files: [{ name: "list.txt" }],
    },
  ]);
});

// Each query finds a ticket that the agent can read, and the request that follows is refused. This
// shows that seeing a ticket doesn't imply being allowed to change it in that way.
test.each([
  ["another team's ticket", "query=Miramar", "PATCH", { status: "solved" }],
  ["a reply to spam", "silo=spam", "PATCH", { message: { text: "Hello" } }],
  ["a reply to a merged ticket", "hasParent=true", "PATCH", { message: { text: "Hello" } }],
  ["deleting for good", "silo=trash", "DELETE", undefined],
])("refuses an agent %s", async (_, query, method, body) => {
  const { call } = await openHelpDesk("grace@birchandbloom.example");
  // If the query found nothing, reading the ID below would throw, so a missing sample ticket can't
  // pass for a refusal.
  const [ticket] = (await call("GET", `tickets?${query}`)).body.tickets;
  expect((await call(method, `tickets/${ticket.ID}`, body)).status).toBe(403);
});

// One of the two is a viewer, who may otherwise only read. Following oneself is the exception, and
// it covers removing oneself again.
test.each(["yuki", "grace"])("lets %s follow another team's ticket, but choose no other follower", async (name) => {
  const { call } = await openHelpDesk(`${name}@birchandbloom.example`);
  const [ticket] = (await call("GET", "tickets?query=Miramar")).body.tickets;
  const { ID } = (await call("GET", "agents/me")).body;
  const path = `tickets/${ticket.ID}/followers`;
  expect((await call("PATCH", path, { addFollowers: [ID] })).body.followers).toMatchObject([{ ID }]);
  expect((await call("PATCH", path, { addFollowers: ["other"] })).status).toBe(403);
  expect((await call("PATCH", path, { removeFollowers: [ID] })).body.followers).toEqual([]);
});

test("creates, replies to and changes a ticket, and records its history", async () => {
  const { call } = await openHelpDesk();
  // The angle brackets show that text stays as typed in the plain version and is escaped in the
  // HTML.
  const richTextObj = [{ type: "paragraph", children: [{ text: "Hello <Ada>" }] }];
  const created = await call("POST", "tickets", {
    subject: "A question",
    requester: { email: "ada@example.com" },
    message: { richTextObj },
  });
  expect(created.body).toMatchObject({ status: "open", source: { detailedSource: "createdManually" } });
  // The short ID is accepted in the path in place of the long one.
  const path = `tickets/${(created.body as Ticket).shortID}`;
  const before = created.body.updatedAt;
  const { body } = await call("PATCH", path, { status: "solved", message: { richTextObj }, isPrivate: true });
  // The times are compared as strings, which works because they share one format. They must
  // differ, so an update may not carry the time of the creation.
  expect(body.updatedAt > before).toBe(true);
  // The first message stems from creating the ticket. The single change afterwards adds two
  // entries, with its message before its status.
  expect(body.events).toMatchObject([
    { type: "message", message: { text: "Hello <Ada>", richTextHtml: "<p>Hello &lt;Ada&gt;</p>", isPrivate: false } },
    { type: "message", message: { isPrivate: true }, deliveryStatus: "internalNote" },
    { type: "status", status: { old: "open", new: "solved" } },
  ]);
  // An unknown status is refused with 422, and the ticket is then deleted through the same short
  // ID.
  expect((await call("PATCH", path, { status: "lost" })).status).toBe(422);
  expect((await call("DELETE", path)).body).toBe("OK");
  expect(await call("GET", path)).toMatchObject({ status: 404, body: { error: { type: "notFound" } } });
});

// Follows one change of a ticket through both kinds of subscription: a counter requested over the
// socket and a list requested over HTTP.
test("keeps lists, counters and open tickets of a connection up to date", async () => {
  const { sandbox, token, call } = await openHelpDesk();
  const socket = await openSocket(sandbox, token);
  socket.send({
    action: "subscribe",
    target: "sources",
    requestID: "open",
    payload: { filters: { status: ["open"] } },
  });
  // The answer to the subscription has the same target, so the type is needed to wait for the
  // count itself.
  const counted = await socket.next(({ target, type }) => target === "sources" && type === "push");
  const { count } = (counted.payload?.doc ?? { count: 0 }) as { count: number };

  // Names the socket in an HTTP request. The list that this request reads is from then on followed
  // by that connection.
  const headers = { "X-Fernholt-Connection-ID": socket.connectionId };
  const { body } = await call("GET", "tickets?status[]=open&silo=tickets", undefined, headers);
  const followed = await socket.next(({ target }) => target === "websocketFilters");
  const [ticket] = (body as TicketsPage).tickets;
  // A closed ticket no longer fits the filter for open ones, so it must leave the list and lower
  // the count by one.
  await call("PATCH", `tickets/${ticket?.ID}`, { status: "closed" });

  const delisted = await socket.next(({ action }) => action === "delist");
  expect(delisted).toMatchObject({ payload: { ID: ticket?.ID }, filteredByRequestIDs: [followed.requestID] });
  // The server sends counts before it sends the ticket, so the new count has arrived once the
  // delist is there. The last message for sources is therefore the one to look at.
  expect(socket.messages.findLast(({ target }) => target === "sources")).toMatchObject({
    payload: { ID: counted.payload?.ID, doc: { count: count - 1 } },
  });
});

test("shows agents who else looks at a ticket", async () => {
  const { sandbox, token, call } = await openHelpDesk();
  const nora = await openSocket(sandbox, token);
  const tomsToken = await sandbox.signIn("tom.becker@birchandbloom.example");
  const tom = await openSocket(sandbox, tomsToken);
  const { ID } = ((await call("GET", "tickets?silo=tickets")).body as TicketsPage).tickets[0] ?? {};
  // Following the ticket already announces Tom as viewing it. The wait below therefore looks for
  // the typing event by name, not just for any message on presence.
  tom.send({ action: "subscribe", target: "tickets", payload: { ID } });
  tom.send({ action: "notify", target: "agentActions", payload: { ID, event: "ticketTypingStart" } });
  const typing = await nora.next(({ payload }) => JSON.stringify(payload).includes("ticketTypingStart"));
  expect(typing).toMatchObject({ target: "agentActions", payload: { ID } });
  // Nora follows no ticket, so any such message to Tom could only be an echo of his own actions.
  expect(tom.messages.some(({ target }) => target === "agentActions")).toBe(false);
});

// The server must not begin to show an agent at a ticket after their connection has closed, since
// no later event would end it.
test("shows nobody at a ticket whose connection ends during a slow request", async () => {
  const { sandbox, token, call } = await openHelpDesk();
  const nora = await openSocket(sandbox, token);
  const tom = await openSocket(sandbox, await sandbox.signIn("tom.becker@birchandbloom.example"));
  const { ID } = ((await call("GET", "tickets?silo=tickets")).body as TicketsPage).tickets[0] ?? {};
  // Set only now, so that logging in isn't slowed down. From here on a request waits before it is
  // carried out.
  await sandbox.control.setFaults({ delay_ms: 100 });
  tom.send({ action: "subscribe", target: "tickets", payload: { ID } });
  // The connection closes while the subscription is still waiting, so its turn comes when the
  // socket is no longer open.
  await tom.close();
  // This request is as slow, and thus the later one.
  nora.send({ action: "subscribe", target: "sources", requestID: "all", payload: { filters: {} } });
  // Absence can't be awaited directly. An answer to a request that started later, with the same
  // delay, shows that Tom's turn has passed.
  await nora.next(({ target }) => target === "sources");
  expect(nora.messages.some(({ target }) => target === "agentActions")).toBe(false);
});

test("carries files from a transaction into the message", async () => {
  const { sandbox, token, call } = await openHelpDesk();
  const { body: transaction } = await call("POST", "transactions", { type: "ticket" });
  await upload(sandbox, token, transaction.ID, ["list.txt"]);
  const { ID } = ((await call("GET", "tickets")).body as TicketsPage).tickets[0] ?? {};
  const { body } = await call("PATCH", `tickets/${ID}`, {
    message: { text: "See the list" },
    transactionID: transaction.ID,
  });
  // Events are in order of time, so the reply just made is the last one.
  const attachment = body.events.at(-1).message.attachments[0];
  expect(attachment.name).toBe("list.txt");
  // Fetched without a token: the address alone must be enough to read the file.
  expect(await (await fetch(attachment.url)).text()).toBe("Content of list.txt");
});

test("sums a ticket up, asks for a rating and takes files back", async () => {
  const { sandbox, token, call } = await openHelpDesk();
  const { body: transaction } = await call("POST", "transactions", { type: "ticket" });
  await upload(sandbox, token, transaction.ID, ["a.txt", "b.txt"]);
  const message = { text: "The pot is broken. It was a gift." };
  const requester = { email: "ada@example.com" };
  const { body: ticket } = await call("POST", "tickets", { requester, message, transactionID: transaction.ID });
  const path = `tickets/${ticket.ID}`;
  // The summary is made of the author's name and the first sentence only, so "It was a gift." must
  // be missing.
  expect((await call("POST", `${path}/summary`)).body.events.at(-1)).toMatchObject({
    type: "summary",
    summary: { text: "Nora Lindqvist: The pot is broken." },
  });
  // The language of summaries is a setting of another service, which shows that the help desk
  // reads it anew for each summary.
  const setting = "/services/ruxo/organization-configuration/v1/store/summary-language";
  await sandbox.call(setting, { value: { lang: "sv" } }, { method: "PUT", token });
  expect((await call("POST", `${path}/summary`)).body.events.at(-1).summary.text).toMatch(/^Language: Swedish\nNora/);
  expect((await call("POST", `${path}/ratingRequests`)).body.events.at(-1).type).toBe("ratingRequestSent");
  const { body: emails } = await sandbox.call("/sandbox/emails", null, { method: "GET" });
  // Also checks the number: up to here exactly one e-mail may be listed.
  expect(emails).toMatchObject([{ to: "ada@example.com" }]);

  const attachments = `${path}/events/${ticket.events[0].ID}/attachments`;
  // The removed file keeps its place, without an address. The positions of the others don't shift,
  // so b.txt stays at index 1.
  expect((await call("DELETE", `${attachments}/0`, {})).body.events[0].message.attachments).toMatchObject([
    { name: "a.txt", url: "", removed: true },
    { name: "b.txt", url: expect.stringContaining("b.txt") },
  ]);
  // There are two entries, so index 7 is out of range and refused.
  expect((await call("DELETE", `${attachments}/7`, {})).status).toBe(422);
});

test("changes several teams at once, or none", async () => {
  const { call } = await openHelpDesk();
  const getNames = async () => (await call("GET", "teams")).body.map(({ replyName }: TicketingTeam) => replyName);
  const ids = (await call("GET", "teams")).body.map(({ ID }: TicketingTeam) => ID);
  // The unknown ID comes last. An implementation that changed teams one by one before checking
  // would have renamed the others by then, which the next check would reveal.
  expect((await call("PATCH", "teams", { ids: [...ids, "x"], fields: { replyName: "No" } })).status).toBe(404);
  expect(await getNames()).not.toContain("No");
  await call("PATCH", "teams", { ids, fields: { replyName: "Birch & Bloom" } });
  expect(await getNames()).toEqual(ids.map(() => "Birch & Bloom"));
});

test("pushes a private view to its agent only", async () => {
  const { sandbox, token, call } = await openHelpDesk();
  const tomsToken = await sandbox.signIn("tom.becker@birchandbloom.example");
  const [nora, tom] = [await openSocket(sandbox, token), await openSocket(sandbox, tomsToken)];
  const { body: own } = await call("POST", "views", { name: "Mine", filters: {} });
  const { body: shared } = await call("POST", "views", { name: "Ours", filters: {}, shared: true });
  const getViews = ({ messages }: typeof tom) =>
    messages.flatMap(({ target, payload }) => (target === "views" ? payload?.ID : []));
  // Messages on one socket arrive in the order they were sent. Once Tom has the shared view, a
  // push of the private one, made earlier, would have arrived too.
  await tom.next(({ payload }) => payload?.ID === shared.ID);
  expect([getViews(nora), getViews(tom)]).toEqual([[own.ID, shared.ID], [shared.ID]]);
  // Answered with 404 and not 403: to another agent a private view looks as if it didn't exist.
  expect(
    (await sandbox.call(`/services/fernholt/v1/views/${own.ID}`, null, { method: "GET", token: tomsToken })).status,
  ).toBe(404);
});

test("lets viewers read, and others not even that", async () => {
  const viewer = await openHelpDesk("yuki@birchandbloom.example");
  expect((await viewer.call("GET", "agents/me")).body).toMatchObject({ name: "Yuki Tanaka", roles: ["viewer"] });
  expect((await viewer.call("POST", "tags", { name: "new" })).status).toBe(403);
  // This person can sign in but is no agent of the help desk, so an account alone gives no access,
  // not even to read.
  const stranger = await openHelpDesk("liam@birchandbloom.example");
  expect(await stranger.call("GET", "tickets")).toMatchObject({
    status: 403,
    body: { error: { type: "auth", message: "Agent not found" } },
  });
});

test("gives a new agent a role in their account, and takes it back", async () => {
  const { sandbox, token, call } = await openHelpDesk();
  // Only the address is sent. The name expected below has to come from the account that belongs to
  // it.
  const { body: agent } = await call("POST", "agents", { email: "liam@birchandbloom.example", roles: ["normal"] });
  // Asks the accounts service, not the help desk, because the role has to be kept in both. The
  // agent's ID serves as the account's ID.
  const getRoles = async () => {
    const path = `/services/accounts/accounts/${agent.ID}`;
    const { body } = await sandbox.call(path, null, { method: "GET", token });
    return body.roles.map(({ product }: { product: string }) => product);
  };
  expect(agent.name).toBe("Liam Murphy");
  expect(await getRoles()).toContain("Fernholt");
  await call("DELETE", `agents/${agent.ID}`);
  expect(await getRoles()).not.toContain("Fernholt");
});

test("whoever writes for the first time becomes a customer, and their answer brings an archived ticket back", async () => {
  const { sandbox, call } = await openHelpDesk();
  const write = (from: string, subject: string) => sandbox.control.startTicket({ from, name: "Ines Roth", subject });
  const { ticket_id } = await write("ines@example.com", "One");
  // The same address with a capital letter must lead to the same customer, so the count of tickets
  // expected below is 2 and not 1 each for two customers.
  await write("Ines@example.com", "Two");
  const getTicket = async (): Promise<Ticket> => (await call("GET", `tickets/${ticket_id}`)).body;
  const { customerID } = (await getTicket()).source;
  const token = await sandbox.signIn();
  const { body: customer } = await sandbox.call(
    "/services/ruxo/cdp/v1/get_customer",
    { customer_id: customerID },
    { token },
  );
  expect(customer).toMatchObject({ monitoring: { name: "Ines Roth" }, statistics: { tickets_count: 2 } });

  // An answer moves an archived ticket back to the tickets, while one in spam stays there. In both
  // cases it is open afterwards.
  for (const [silo, expected] of [
    ["archive", "tickets"],
    ["spam", "spam"],
  ]) {
    await call("PUT", `tickets/${ticket_id}/silo`, { silo });
    await sandbox.control.writeToTicket(ticket_id, "Any news?");
    expect(await getTicket()).toMatchObject({ silo: expected, status: "open" });
  }
});

// Moving a ticket out of spam lifts the block of that one address, whatever its capitals, but a
// block of the whole domain stays in force for the next message.
test.each([
  ["Offers@example.com", "tickets"],
  ["example.com", "spam"],
])("once a ticket is no spam, the next one of a sender blocked as %s goes to %s", async (blocked, silo) => {
  const { sandbox, call } = await openHelpDesk();
  await call("POST", "blockedEmails", { email: blocked });
  const receive = async (): Promise<string> =>
    (await sandbox.control.startTicket({ from: "offers@example.com", subject: "Hello" })).ticket_id;
  const read = async (id: string) => (await call("GET", `tickets/${id}`)).body.silo;
  const ticket = await receive();
  // Makes sure that the block works at first; otherwise the first row would pass without anything
  // having been lifted.
  expect(await read(ticket)).toBe("spam");
  await call("PUT", `tickets/${ticket}/silo`, { silo: "tickets" });
  expect(await read(await receive())).toBe(silo);
});

test("an open question that is merged into an answered ticket opens it, and an answered one doesn't", async () => {
  const { sandbox, call } = await openHelpDesk();
  const receive = async (status: string) => {
    const { ticket_id } = await sandbox.control.startTicket({ from: "ines@example.com", subject: status });
    await call("PATCH", `tickets/${ticket_id}`, { status });
    return ticket_id;
  };
  // The subject of each ticket is its intended status, set right after it is received. All three
  // come from the same customer.
  const [primary, answered, open] = [await receive("solved"), await receive("pending"), await receive("open")];
  // The primary ticket is archived first, so that being opened shows in its silo as well as in its
  // status.
  await call("PUT", `tickets/${primary}/silo`, { silo: "archive" });
  const merge = async (childTicketID: string) =>
    (await call("POST", `tickets/${primary}/childTickets`, { childTicketID })).body;
  // The order matters: once the open question is merged, the primary ticket is open, and it could
  // no longer be seen that an answered one changes nothing.
  expect(await merge(answered)).toMatchObject({ status: "solved", silo: "archive" });
  expect(await merge(open)).toMatchObject({ status: "open", silo: "tickets" });
});

// The path is a function because Tom's ID is known only once the sandbox runs. The rows are four
// ways to lose the right to work on the team's tickets.
test.each<[what: string, method: string, path: (tom: string) => string, body: object]>([
  ["leaves the business", "DELETE", (tom) => `agents/${tom}`, {}],
  ["becomes a viewer", "PATCH", (tom) => `agents/${tom}`, { roles: ["viewer"] }],
  ["changes teams", "PATCH", (tom) => `agents/${tom}`, { teamIDs: [TeamId.Returns] }],
  ["is taken out of the team", "PATCH", () => `teams/${TeamId.General}`, { agentIDs: [] }],
])("a teammate who %s has no open tickets there any more, and gets none back", async (_, method, path, body) => {
  const { sandbox, call } = await openHelpDesk();
  const { body: agents } = await call("GET", "agents");
  const tom = agents.find(({ name }: { name: string }) => name === "Tom Becker");
  const assign = async (status: string) => {
    const { ticket_id } = await sandbox.control.startTicket({ from: "ines@example.com", subject: status });
    await call("PATCH", `tickets/${ticket_id}`, { status, assignment: { agent: { ID: tom.ID } } });
    return ticket_id;
  };
  const [open, solved] = [await assign("pending"), await assign("solved")];
  const getAgent = async (id: string) => ((await call("GET", `tickets/${id}`)).body as Ticket).assignment.agent?.name;
  await call(method, path(tom.ID), body);
  // The pending ticket still needs work and is freed, while the solved one keeps the name of
  // whoever solved it.
  expect([await getAgent(open), await getAgent(solved)]).toEqual([undefined, "Tom Becker"]);
  // The customer's answer takes up the solved ticket again. Tom can no longer handle it, so it
  // must not stay with him.
  await sandbox.control.writeToTicket(solved, "It is broken again.");
  expect(await getAgent(solved)).toBeUndefined();
  // Nor can he be assigned by hand: the agent has to be eligible for the ticket's team.
  expect((await call("PATCH", `tickets/${open}`, { assignment: { agent: { ID: tom.ID } } })).status).toBe(422);
});

test("a ticket that goes to another team keeps its teammate only if they are in it, also when its team is deleted", async () => {
  const { sandbox, call } = await openHelpDesk();
  const { body: agents } = await call("GET", "agents");
  const [tom, grace, mateo] = ["Tom", "Grace", "Mateo"].map(
    (first) => agents.find(({ name }: { name: string }) => name.startsWith(first)).ID,
  );
  const { body: events } = await call("POST", "teams", { name: "Events", agentIDs: [tom, grace, mateo] });
  const assign = async (agent: string) => {
    const { ticket_id } = await sandbox.control.startTicket({ from: "ines@example.com", subject: "Fair" });
    await call("PATCH", `tickets/${ticket_id}`, { assignment: { team: { ID: events.ID }, agent: { ID: agent } } });
    return ticket_id;
  };
  const tickets = [await assign(tom), await assign(grace), await assign(mateo)];
  // Prepares three different cases: Grace is now in Events and Returns, Mateo in Events alone, and
  // Tom keeps the teams he had besides Events.
  await call("PATCH", `agents/${grace}`, { teamIDs: [events.ID, TeamId.Returns] });
  await call("PATCH", `agents/${mateo}`, { teamIDs: [events.ID] });
  // Mateo isn't in Returns, so a ticket of his that moves there without naming an agent loses him.
  const moved = await call("PATCH", `tickets/${await assign(mateo)}`, { assignment: { team: { ID: TeamId.Returns } } });
  expect(moved.body.assignment).toEqual({ team: { ID: TeamId.Returns }, agent: null });

  await call("DELETE", `teams/${events.ID}`);
  const read = async (id: string) => (await call("GET", `tickets/${id}`)).body.assignment;
  // The tickets of the deleted team go to General. Tom is in it and keeps his, Grace isn't and
  // loses hers. Mateo had no team left, was put into General and so keeps his, which the last line
  // confirms.
  expect(await Promise.all(tickets.map(read))).toMatchObject(
    [{ ID: tom }, null, { ID: mateo }].map((agent) => ({ team: { ID: TeamId.General }, agent })),
  );
  expect((await call("GET", `agents/${mateo}`)).body.teamIDs).toEqual([TeamId.General]);
});
