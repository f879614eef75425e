/*
 * Plays visitors of the sandbox's shop over HTTP, and teammates over sockets, to check what the
 * widget's session shows after each action. Most tests begin with setUp, which starts a sandbox of
 * their own, signs in a teammate if asked to, and creates a visitor whose id goes into every
 * customer call. Tests about a new business start the sandbox themselves and reset it to an empty
 * workspace. Posting empty details serves as a way to read the session again, and replies of the
 * AI agent are awaited by polling it.
 */
import { expect, test } from "vitest";
import { config } from "@/foundation/config/sandbox.json";
import { ipAddressFrom } from "../../core/ids";
import { openSocket } from "../../testing/open-socket";
import { startSandbox } from "../../testing/start-sandbox";
import { Agent, DOMAIN, Team } from "../team/sample";
import type { WidgetSession } from "./widget-session.types";

/**
 * The fixed custom_id makes a second HELLO in the same chat a repeat of the first. A test that
 * wants another message has to give another custom_id.
 */
const HELLO = { type: "message", text: "Hello", custom_id: "first" };

/**
 * The path is the shop page on which the visitor arrives, which decides the team through the
 * routing rules. With agentId null no teammate is signed in, and socket is undefined.
 */
async function setUp({ path = "/", agentId = Agent.Nora as string | null } = {}) {
  const sandbox = await startSandbox();
  const socket = agentId ? await openSocket(sandbox, agentId) : undefined;
  if (agentId) await sandbox.call("/sandbox/ai-agents/back-up", {});
  const { customer_id } = (await sandbox.call("/sandbox/visitors", { url: `https://${DOMAIN}${path}` })).body;
  const call = (action: string, body?: object) => sandbox.call(`/customer/${action}?as=${customer_id}`, body);
  // Unwraps the session from the response. Tests that need the status, such as the one about a
  // ban, use call instead.
  const act = async (action: string, body?: object): Promise<WidgetSession> => (await call(action, body)).body.session;
  const configure = async (action: string, body: object) => {
    const path = `/services/quintaro/v3.6/configuration/action/${action}`;
    // Checked here so that a setting that was refused fails at this point, and not later as a
    // puzzling session.
    expect((await sandbox.call(path, body, { token: await sandbox.signIn() })).status).toBe(200);
  };
  const setTeamProperties = (chats: object) =>
    configure("update_group_properties", { group_id: Team.General, properties: { chats } });
  return {
    sandbox,
    socket,
    call,
    act,
    configure,
    setTeamProperties,
    send: (...events: object[]) => act("events", { events }),
  };
}

/**
 * The answer names a team outright. The test below sends it from /care/ferns, where a rule would
 * pick Plant Care, to show that the customer's choice of Sales wins.
 */
const teamChoice = {
  type: "filled_form",
  form_id: "f",
  fields: [{ type: "group_chooser", answer: { group_id: Team.Sales } }],
};

// Each row gives the visitor's page, the events they send and the team expected. Nora is signed in
// throughout, so the chat should reach her whichever team it goes to.
test.each([
  ["the fallback team", "/", [HELLO], Team.General],
  ["the team of a routing rule", "/care/ferns", [HELLO], Team.PlantCare],
  ["the team that the customer chose", "/care/ferns", [teamChoice], Team.Sales],
])("a new chat goes to %s", async (_, path, events, teamId) => {
  const { send } = await setUp({ path });
  expect(await send(...events)).toMatchObject({
    settings: { teamId, isOnline: true },
    chat: { assigneeId: Agent.Nora },
  });
});

test("a chat waits unassigned while nobody is online, and in the queue with manual routing", async () => {
  const offline = await (await setUp({ agentId: null, path: "/returns" })).send(HELLO);
  expect(offline.settings.isOnline).toBe(false);
  // Without anybody online there is no queue either: the chat is neither assigned nor given a
  // position.
  expect([offline.chat?.assigneeId, offline.chat?.queue]).toEqual([undefined, undefined]);

  // A second sandbox, now with Nora online. Manual routing is what keeps the chat from her, so a
  // position in the queue is expected.
  const { send, setTeamProperties } = await setUp();
  await setTeamProperties({ manual_routing: 1 });
  expect((await send(HELLO)).chat?.queue).toMatchObject({ position: expect.any(Number) });
});

// The two middle values are the priorities of Fern and Willow in the Orders team, and the last is
// who should answer. In the second row both come first, so the choice falls on how busy they are.
test.each([
  ["the AI agent that comes first", "last", "first", Agent.Willow],
  ["the less busy of two AI agents that come first", "first", "first", Agent.Willow],
  ["a free teammate before AI agents that back up the team", "last", "last", Agent.Nora],
  ["no AI agent that only sees the chats", "supervisor", "supervisor", undefined],
])("a team's new customers are answered by %s", async (_, fern, willow, assigneeId) => {
  // The row that expects nobody must also run without Nora, because she would otherwise be free to
  // take the chat.
  const { sandbox, configure, send } = await setUp({ path: "/returns", agentId: assigneeId ? Agent.Nora : null });
  const token = await sandbox.signIn();
  const callAgents = (name: string, body: object) =>
    sandbox.call(`/services/ruxo/nlp-gateway/v3/agents/${name}`, body, { token });
  // Reads the list anew on each call, since the test needs Willow's id before the team is changed
  // and her teams afterwards.
  const findWillow = async () =>
    (await callAgents("list", {})).body.find(({ name }: { name: string }) => name === "Willow");
  await callAgents("update-status", { id: (await findWillow()).id, enabled: true });
  const agent_priorities = { [Agent.Nora]: "normal", [Agent.Fern]: fern, [Agent.Willow]: willow };
  await configure("update_group", { id: Team.Orders, agent_priorities });
  // Confirms that the new priorities have put Willow into Orders before the message relies on
  // them.
  expect((await findWillow()).teams).toEqual([Team.General, Team.Sales, Team.Orders]);
  expect((await send(HELLO)).chat?.assigneeId).toBe(assigneeId);
});

test("the session carries the AI agent's job title, and its draft until the reply is posted", async () => {
  const { act, send } = await setUp({ agentId: null });
  const { chat } = await send(HELLO);
  expect(chat?.users).toContainEqual(expect.objectContaining({ id: Agent.Fern, jobTitle: "AI agent" }));
  // The draft is there with empty text as soon as the message has been answered by the server,
  // before the reply has been written.
  expect(chat?.aiDrafts).toMatchObject([{ authorId: Agent.Fern, text: "" }]);
  // The posted reply carries the draft's id as its custom_id, which ties the two together. It
  // arrives later than the response to the message, hence the polling for up to ten seconds.
  await expect
    .poll(async () => (await act("details", {})).chat, { timeout: 10_000 })
    .toMatchObject({ aiDrafts: [], events: [{ text: "Hello" }, { custom_id: chat?.aiDrafts[0]?.id }] });
});

test("a customer who accepts the AI agent's offer, or asks for a teammate, gets one", async () => {
  const { sandbox, act, send } = await setUp({ agentId: null });
  const say = (text: string) => send({ type: "message", text });
  // Gives undefined while there is no chat or no event, so that polling goes on instead of
  // throwing.
  const lastText = async () => ((await act("details", {})).chat?.events.at(-1) as { text?: string } | undefined)?.text;
  await say("Do you sell lawnmowers?");
  await expect.poll(lastText, { timeout: 10_000 }).toContain("Shall I ask a teammate");

  // The address is known before the offer is accepted, so the AI agent can name it in its reply
  // while no teammate is online.
  await act("details", { email: "zoe@example.com" });
  await say("That would be great");
  await expect.poll(lastText, { timeout: 10_000 }).toContain("we'll answer to zoe@example.com");
  // Nora signs in only now. The earlier acceptance had to find nobody, and the next request has to
  // find her.
  const { ask } = await openSocket(sandbox, Agent.Nora);
  await ask("list_chats", {});
  await say("Could I talk to a real person?");
  await expect.poll(async () => (await act("details", {})).chat?.assigneeId, { timeout: 10_000 }).toBe(Agent.Nora);
});

test.each([
  ["Can I return a plant?", true],
  ["Do you sell lawnmowers?", false],
  ["Could I talk to a human?", false],
])('a chat about "%s" ends with the AI agent having solved it: %s', async (text, resolved) => {
  const { sandbox, act, send } = await setUp({ agentId: null });
  // Nora's socket serves to read the chat as a teammate sees it, since the test looks at a thread
  // property through get_chat.
  const { ask } = await openSocket(sandbox, Agent.Nora);
  const chat_id = (await send({ type: "message", text })).chat?.id;
  // The drafts are empty once the AI agent has posted its reply, so the chat is closed after the
  // answer and not in the middle of it.
  await expect.poll(async () => (await act("details", {})).chat?.aiDrafts, { timeout: 10_000 }).toEqual([]);
  await act("close");
  expect(await ask("get_chat", { chat_id })).toMatchObject({
    payload: { thread: { properties: { chats: { resolved } } } },
  });
});

test("an ended chat names who led it last, also if they had handed it over and taken it back", async () => {
  const { socket, act, send } = await setUp();
  const id = (await send(HELLO)).chat?.id;
  // Nora has the chat first, hands it to Tom and gets it back. Tom isn't signed in, so the
  // transfer has to ignore availability.
  for (const agentId of [Agent.Tom, Agent.Nora])
    await socket?.ask("transfer_chat", {
      id,
      target: { type: "agent", ids: [agentId] },
      ignore_agents_availability: true,
    });
  // The last agent in the list counts as the one who led the chat, so Nora must stand after Tom
  // although she was there before him.
  expect((await act("close")).chat?.users.findLast(({ type }) => type === "agent")?.id).toBe(Agent.Nora);
});

test("a form that is sent again makes no second ticket, and a correction joins the first", async () => {
  const { sandbox, act } = await setUp();
  const form = { email: "ida@example.com", subject: "Parcel", custom_id: "form" };
  // The first two posts are the same and the third changes the text. All three share one
  // custom_id, which marks them as one form.
  for (const text of ["Where is it?", "Where is it?", "Where is order 12?"]) await act("tickets", { ...form, text });
  const { body } = await sandbox.call("/services/fernholt/v1/tickets?silo=tickets", null, {
    method: "GET",
    token: await sandbox.signIn(),
  });
  // The match returns one entry per occurrence, so a length of 1 means one ticket. If there were
  // none it would return null, which fails the check as well.
  const own = JSON.stringify(body).match(/"subject":"Parcel"/g);
  expect(own).toHaveLength(1);
  // The pattern can't cross an opening bracket, which keeps the two values close together in the
  // JSON.
  expect(JSON.stringify(body)).toMatch(/"subject":"Parcel"[^[]*"detailedSource":"widgetTicketForm"/);
});

test("the shop leaves the widget out where a rule hides it, and the chat page needs the organization's id", async () => {
  const { sandbox, act } = await setUp();
  const { visitor, organization } = await act("details", {});
  const open = (path: string) => sandbox.call(path, null, { method: "GET" });
  // The page parameter stands for the address in the shop. The rule hides the widget on
  // /checkout/payment but not on /checkout, so a longer path makes the difference.
  expect((await open(`/customer?as=${visitor.id}&page=/checkout`)).body).toContain('data-has-widget="true"');
  expect((await open(`/customer?as=${visitor.id}&page=/checkout/payment`)).body).toContain('data-has-widget="false"');
  expect((await open(`/customer/${organization.id}`)).body).toContain("widget.js");
  expect((await open("/customer/another")).status).toBe(404);
});

test("a message that is sent twice arrives once, and internal notes never reach the customer", async () => {
  const { socket, send } = await setUp();
  const chat_id = (await send(HELLO)).chat?.id;
  await socket?.ask("send_event", { chat_id, event: { type: "message", text: "A note", visibility: "agents" } });
  await socket?.ask("send_event", { chat_id, event: { type: "message", text: "Hi!" } });
  // Sending HELLO again adds nothing, and toMatchObject also compares the length of an array. Two
  // entries therefore rule out both a second Hello and the note for agents.
  expect((await send(HELLO)).chat?.events).toMatchObject([{ text: "Hello" }, { text: "Hi!" }]);
});

test("a ban on an IP address keeps its visitors from writing, and nobody else", async () => {
  const { sandbox, call, configure } = await setUp();
  // A second visitor of the same sandbox. This one is banned, while the visitor from setUp stays
  // free to write.
  const { customer_id } = (await sandbox.call("/sandbox/visitors", { url: `https://${DOMAIN}/` })).body;
  // The address is derived from the visitor's id, so the test can ban it without having made a
  // request from it.
  await configure("ban_customer", { ip: ipAddressFrom(customer_id), days: 1 });
  const writeAs = (id: string) => sandbox.call(`/customer/events?as=${id}`, { events: [HELLO] });
  // The banned visitor's message is refused with 403, and the shop leaves the widget out for them
  // as well.
  expect((await writeAs(customer_id)).status).toBe(403);
  const { body: shop } = await sandbox.call(`/customer?as=${customer_id}`, null, { method: "GET" });
  expect(shop).toContain('data-has-widget="false"');
  expect((await call("events", { events: [HELLO] })).status).toBe(200);
});

test("an order is what the customer has seen at the checkout", async () => {
  const { sandbox, act } = await setUp();
  const { visitor, products } = await act("details", {});
  const [{ variantId = "", price = 0 } = {}] = products;
  // Posts the total that the customer saw and returns how many lines are left in the cart. The
  // response is ok whether or not the order went through, so the cart is what tells.
  const order = async (total: number) => {
    const body = new URLSearchParams({ total: String(total) });
    const url = `${sandbox.origin}/customer/shop/orders?as=${visitor.id}&page=/checkout`;
    expect((await fetch(url, { method: "POST", body })).ok).toBe(true);
    return (await act("details", {})).cart.length;
  };
  await act("cart", { variant_id: variantId, quantity: 2 });
  // With two pieces at 10 each, a total of 10 doesn't match and the line stays, giving 1. A total
  // of 20 matches and the cart is emptied, giving 0.
  expect([await order(price), await order(2 * price)]).toEqual([1, 0]);
  // A double click finds an empty cart.
  expect(await order(2 * price)).toBe(0);
});

test("a file that is sent twice arrives once", async () => {
  const { sandbox, send } = await setUp();
  const form = new FormData();
  form.set("file", new File(["1."], "steps.txt"));
  // HELLO opens the chat, and its session supplies the visitor's id that the upload's address
  // needs.
  const visitorId = (await send(HELLO)).visitor.id;
  const upload = await fetch(`${sandbox.origin}/customer/files?as=${visitorId}`, { method: "POST", body: form });
  const file = { type: "file", url: (await upload.json()).url, custom_id: "file" };
  await send(file);
  // The event held only a url and a custom_id, so the name steps.txt must have come from the
  // upload.
  expect((await send(file)).chat?.events).toMatchObject([{ text: "Hello" }, { name: "steps.txt" }]);
});

test("the post-chat form and a rating join the chat that has ended, and the form is asked once", async () => {
  const { socket, act, send } = await setUp();
  await send(HELLO);
  const closed = await act("close");
  expect(closed.chat?.dueForm?.type).toBe("postchat");

  // The second is another attempt of a form that arrived only in part.
  for (let i = 0; i < 2; i++) await act("rating", { rate: "bad", comment: "Slow" });
  const { chat } = await send({ type: "filled_form", form_id: "f", form_type: "postchat", fields: [] });
  // The rating and the form stay in the thread that was closed. The same threadId and active false
  // show that neither of them began a new one.
  expect(chat).toMatchObject({ active: false, threadId: closed.chat?.threadId, rating: { score: 0, comment: "Slow" } });
  // Three system messages stand between the message and the form. Another one for the repeated
  // rating would break this list.
  expect(chat?.events.map(({ type }) => type)).toEqual(["message", ...Array(3).fill("system_message"), "filled_form"]);
  expect(chat?.dueForm).toBeUndefined();
  await socket?.waitFor(({ action }) => action === "thread_properties_updated");
  // A rate of null takes the rating back. The wait before it makes sure that teammates were told
  // of the change.
  expect((await act("rating", { rate: null })).chat?.rating).toBeUndefined();
});

test("the no-response form is due once the team's time is up, until an agent replies", async () => {
  const { socket, act, send, configure, setTeamProperties } = await setUp();
  const fields = [{ type: "header", label: "Sorry", required: false }];
  await configure("update_form", { type: "ask_for_email", group_id: Team.General, fields });
  await setTeamProperties({ no_response_form_enabled: true });
  const { chat } = await send(HELLO);
  // The form is switched on, but the team's time isn't up yet.
  expect(chat?.dueForm).toBeUndefined();

  // A timeout of 0 makes the form due at once, so the test needn't wait.
  await setTeamProperties({ no_response_form_timeout: 0 });
  expect((await act("details", {})).chat?.dueForm?.fields).toMatchObject(fields);
  await setTeamProperties({ manual_routing: 1 });
  expect((await act("details", {})).chat?.dueForm).toBeUndefined();
  // Routing is set back so that the last check depends on the agent's reply alone, and not on
  // manual routing, which hides the form too.
  await setTeamProperties({ manual_routing: 0 });
  await socket?.ask("send_event", { chat_id: chat?.id, event: { type: "message", text: "Here!" } });
  expect((await act("details", {})).chat?.dueForm).toBeUndefined();
});

test("the contact widget's links lead to pages on which the visitor can write", async () => {
  const { sandbox } = await setUp({ agentId: null });
  // The link is passed as a parameter, and the digits 12025550147 in its path must come out as a
  // readable phone number.
  const query = new URLSearchParams({ url: "https://wa.me/12025550147" });
  const page = await (await fetch(`${sandbox.origin}/customer/links/whatsapp?${query}`)).text();
  expect(page).toContain("Write to +1 202-555-0147");
});

test("once a domain is trusted, only it and its subdomains show the widget", async () => {
  const { sandbox, configure } = await setUp({ agentId: null });
  const hasWidget = async () =>
    (await (await fetch(`${sandbox.origin}/customer`)).text()).includes('data-has-widget="true"');
  // Trusting a subdomain doesn't reach up to the domain above it, and having any trusted domain at
  // all shuts out the rest. The shop is therefore without a widget until its own domain is added.
  await configure("add_trusted_domain", { domain: `blog.${DOMAIN}` });
  expect(await hasWidget()).toBe(false);
  await configure("add_trusted_domain", { domain: DOMAIN });
  expect(await hasWidget()).toBe(true);
});

test("while all teammates have as many chats as they may, the team stays online and the customer waits", async () => {
  const { sandbox, configure, act, send } = await setUp({ path: "/returns" });
  // Three is no more than Nora already has, so she can't take another chat although she is signed
  // in.
  await configure("update_agent", { id: Agent.Nora, max_chats_count: 3 });
  const { settings, chat } = await send(HELLO);
  expect(settings.isOnline).toBe(true);
  // Here the chat does get a place in the queue, unlike when nobody is online.
  expect([chat?.assigneeId, chat?.queue]).toEqual([undefined, expect.anything()]);

  await openSocket(sandbox, Agent.Tom);
  await act("close");
  // After closing, a new custom_id makes this a new message. Tom has signed in meanwhile and has
  // room, so he gets it.
  expect((await send({ ...HELLO, custom_id: "second" })).chat?.assigneeId).toBe(Agent.Tom);
});

test("a new business's shop gets the widget with its code, and has the address and the name that were given", async () => {
  const { origin, call, control, signIn } = await startSandbox();
  await control.reset({ workspace: "new" });
  const token = await signIn();
  const company = { website: "www.green-lamps.example/en" };
  const { organization_id } = (
    await call("/services/accounts/organizations/my", { company }, { method: "PATCH", token })
  ).body;
  const domain = "green-lamps.example";
  await call("/services/quintaro/v3.6/configuration/action/add_trusted_domain", { domain }, { token });
  const open = async () => (await fetch(`${origin}/customer`)).text();
  // Naming and trusting the domain isn't enough. The widget appears only after the code has been
  // put on the site.
  expect(await open()).toContain("This website has no widget yet.");
  await fetch(`${origin}/outside/site/${domain}/`, {
    method: "POST",
    body: new URLSearchParams({ code: organization_id }),
  });
  const shop = await open();
  expect(shop).toContain('data-has-widget="true"');
  expect(shop).toContain(">Green Lamps</a>");
  // Loads the first image of the shop to show that its address leads somewhere.
  expect((await fetch(origin + shop.match(/<img src="([^"]+)"/)?.[1])).status).toBe(200);
});

test("the shop is the website that has the widget, if the organization has named another one", async () => {
  const { origin, call, control, signIn } = await startSandbox();
  await control.reset({ workspace: "new" });
  const token = await signIn();
  const company = { website: "green-lamps.example" };
  const path = "/services/accounts/organizations/my";
  const { organization_id } = (await call(path, { company }, { method: "PATCH", token })).body;
  await call("/services/ruxo/websites/v1/websites", { hostname: "red-lamps.example" }, { token });
  const code = new URLSearchParams({ code: organization_id });
  // The code goes to red-lamps.example while the organization names green-lamps.example, so a shop
  // that followed the organization's own address would show no widget.
  await fetch(`${origin}/outside/site/red-lamps.example/`, { method: "POST", body: code });
  expect(await (await fetch(`${origin}/customer`)).text()).toContain('data-has-widget="true"');
});

test("a preview and the chat page are no sign that the widget is installed", async () => {
  const { origin, call, control, signIn } = await startSandbox();
  await control.reset({ workspace: "new" });
  const token = await signIn();
  const read = async (path: string) => (await call(`/services/${path}`, undefined, { method: "GET", token })).body;
  const { organization_id } = await read("accounts/organizations/my");
  await call("/services/ruxo/websites/v1/websites", { hostname: DOMAIN }, { token });
  const readStatus = async () => (await read("ruxo/websites/v1/websites")).websites.results[0].status;

  const preview = await (await fetch(`${origin}/customer?customize`)).text();
  expect(preview).toContain('data-has-widget="true"');
  await fetch(`${origin}/customer/${organization_id}`);
  // Both the preview and the chat page have been opened by now, and the website still counts as
  // not connected.
  expect(await readStatus()).toBe("not_connected");

  const code = new URLSearchParams({ code: organization_id });
  await fetch(`${origin}/outside/site/${DOMAIN}/`, { method: "POST", body: code });
  // This visit to the shop, with the code in place, is what the connected status is expected to
  // follow from.
  await fetch(`${origin}/customer`);
  expect(await readStatus()).toBe("connected");
});

test("the widget takes the colors that the application has saved, unless they can't be read", async () => {
  const { act, configure } = await setUp({ agentId: null });
  // The theme is saved among the team's properties under the client id of the chat widget.
  const save = (primary_color: string) => {
    const theme = { variant: "dark", primary_color };
    const properties = { [config.clientIds["chat-widget"]]: { theme } };
    return configure("update_group_properties", { group_id: Team.General, properties });
  };
  // Variant and color come from the saved theme, while the position stays that of the sample look.
  await save("#123456");
  expect((await act("details", {})).look).toMatchObject({ variant: "dark", color: "#123456", position: "right" });
  // The word red isn't taken as a color, and the theme is then dropped as a whole: the variant
  // goes back to light although dark was saved with it.
  await save("red");
  expect((await act("details", {})).look).toMatchObject({ variant: "light", color: "#22664a" });
});
