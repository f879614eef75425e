/*
 * Checks the targeting of greetings in two ways. A table of rule sets runs matchesGreeting
 * directly against one fixed visitor. The other tests go through a started sandbox: an agent
 * configures a greeting, simulated visitors arrive and respond, and the response, the report or
 * the chat shows the outcome. The fixed visitor and the times are made once, when the module
 * loads, and shared by the tests.
 */
import { expect, test } from "vitest";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Greeting, GreetingRule } from "@/services/configuration/greetings/greetings.types";
import { startSandbox } from "../../testing/start-sandbox";
import { Agent, Team } from "../team/sample";
import { matchesGreeting } from "./match-greeting";

/**
 * The condition is "and" unless others says otherwise, since others is spread last. Because of the
 * cast, the compiler doesn't check the keys of others.
 */
const rule = (type: GreetingRule["type"], operator: GreetingRule["operator"], value: string, others?: object) =>
  ({ type, operator, value, condition: "and", ...others }) as GreetingRule;
/**
 * Passed to a rule as its others. The order of the URLs matters to url_funnel: "/cart" before
 * "/plants" fails for a visitor who saw the plants first.
 */
const contain = (...urls: string[]) => ({ urls: urls.map((url) => ({ url, operator: "contains" })) });
const or = { condition: "or" };

/**
 * Twenty seconds lies between the thresholds in the table: the page rule wants 15 and holds, the
 * site rule wants 600 and fails. The reports below also start their period here, before anything
 * that a test records.
 */
const opened_at = new Date(Date.now() - 20_000).toISOString();
/**
 * The last page is the current one, here /cart, and the first carries the advertising parameters.
 * The orders value shows that rules compare numbers: as text, "12" would come before "9" and
 * greater_than would fail. There is no user agent, which counts as not mobile.
 */
const visitor: Customer = {
  id: "v",
  statistics: { visits_count: 2 },
  session_fields: [{ orders: "12" }],
  visit: {
    started_at: opened_at,
    referrer: "https://search.example/?q=ferns",
    geolocation: { country: "Spain" },
    last_pages: ["/?utm_medium=cpc&utm_source=google", "/plants", "/cart"].map((url) => ({ url, opened_at })),
  },
};

test.each([
  [[rule("visit_time_page", "greater_or_equal", "15"), rule("is_mobile", "equals", "0")], true],
  [[rule("visit_time_site", "greater_or_equal", "600")], false],
  [[rule("visits_number", "equals", "1")], false],
  [[rule("url_current", "contains", "/plants", or), rule("url_current", "contains", "/cart", or)], true],
  [[rule("url_current", "doesnt_contain", "/plants", or), rule("url_current", "doesnt_contain", "/cart", or)], false],
  [[rule("url_current", "contains", "/plants", or), rule("geolocation", "equals", "spain", or)], false],
  [[rule("geolocation", "equals", "Peru", or), rule("search_keyword", "contains", "fern", or)], true],
  [[rule("url_visited", "doesnt_contain", "/plants")], false],
  [[rule("url_funnel", "equals", "", contain("/plants", "/cart"))], true],
  [[rule("url_funnel", "equals", "", contain("/cart", "/plants"))], false],
  [[rule("url_match_page_view_number", "greater_or_equal", "2", contain("/plants"))], false],
  [[rule("custom_variable", "greater_than", "9", { variable_name: "orders" })], true],
  [[rule("ads_traffic", "equals", "")], true],
  [[rule("ads_traffic", "equals", "", { variable_name: "yahoo" })], false],
])("rule set %# decides whether the visitor matches", (rules, isMatch) => {
  // The greeting has just the two fields that matchesGreeting reads, hence the cast. Without an
  // is_exit_intent property the rules alone decide.
  expect(matchesGreeting({ rules, properties: {} } as Greeting, visitor, false)).toBe(isMatch);
});

/**
 * Fits the page on which arrive() lands its visitors. With trigger_when_offline, isRunning doesn't
 * ask whether the team is staffed; a test that replaces properties loses that unless it sets the
 * key again.
 */
const draft = {
  name: "Ferns",
  group: Team.Sales,
  active: true,
  rules: [rule("url_current", "contains", "/ferns", or)],
  properties: { trigger_when_offline: "1" },
};

async function openSandbox() {
  const sandbox = await startSandbox();
  // Signs in for every request, so that one sandbox can be used as different agents.
  const send = async (path: string, body: object, email?: string) =>
    sandbox.call(`/services/quintaro/${path}`, body, { token: await sandbox.signIn(email) });
  const configure = (action: string, body: object, email?: string) =>
    send(`v3.6/configuration/action/${action}`, body, email);
  async function arrive() {
    const { customer_id } = (await sandbox.call("/sandbox/visitors", { url: "https://shop.example/ferns" })).body;
    // Without an action this asks for the greeting to show; "/close" or "/respond" act on the open
    // one.
    const ask = async (action = "", body = {}) =>
      (await sandbox.call(`/customer/shop/greeting${action}?as=${customer_id}`, body)).body;
    const act = (path: string, body = {}) => sandbox.call(`/customer/${path}?as=${customer_id}`, body);
    // Makes the visitor a function with methods: first() asks for a greeting, while first.act
    // reaches the customer paths beside it.
    return Object.assign(ask, {
      act,
      findAssignee: async () => (await act("details")).body.session.chat.assigneeId,
      buy: (total: number) => sandbox.call(`/sandbox/visitors/${customer_id}/orders`, { total }),
    });
  }
  return { send, configure, arrive };
}

test.each([
  ["is inactive", { active: false }],
  ["starts tomorrow", { active_from: new Date(Date.now() + 86_400_000).toISOString() }],
  ["has ended", { active_until: opened_at }],
  ["needs an agent online", { properties: {} }],
  ["needs an enabled AI agent", { properties: { trigger_when_offline: "1", is_ai_campaign: "1" } }],
  ["waits for the visitor to leave", { properties: { trigger_when_offline: "1", is_exit_intent: "1" } }],
])("a greeting that %s isn't shown", async (_, fields) => {
  const { configure, arrive } = await openSandbox();
  // Without this check a rejected greeting would pass the test too, as nothing would be shown then
  // either.
  expect((await configure("create_greeting", { ...draft, ...fields })).status).toBe(200);
  expect(await (await arrive())()).toEqual({});
});

test("a greeting is shown once a visit, and its displays, chats and sales are reported", async () => {
  const { send, configure, arrive } = await openSandbox();
  const { id } = (await configure("create_greeting", draft)).body;
  const [first, second] = [await arrive(), await arrive()];
  // The first visitor's second request returns the greeting that is already open and records no
  // display, so three requests make the count of 2 below.
  for (const ask of [first, first, second]) expect(await ask()).toMatchObject({ greeting: { id } });
  await first("/close");
  // Closing doesn't make a greeting eligible again within the same visit.
  expect(await first()).toEqual({});
  expect(await second("/respond", { text: "Which fern?" })).toHaveProperty("chat_id");
  // This visitor closed the greeting and started no chat from it, so the 10 isn't credited. The
  // other one's 25 follows such a chat and is the whole of total_sales.
  await first.buy(10);
  await second.buy(25);

  const filters = { from: opened_at, to: new Date(Date.now() + 60_000).toISOString() };
  const report = await send("v3.7/reports/campaigns/campaigns_conversion", { timezone: "UTC", filters });
  expect(report.body.total_by_campaign_id[id]).toMatchObject({
    displayed: 2,
    message: 1,
    order_count: 1,
    total_sales: 25,
  });
  const funnel = await send("v3.7/reports/customers/visitor_funnel", { timezone: "UTC", filters, steps: ["greeting"] });
  expect(funnel.body.nodes).toMatchObject([{ total_value: 2 }]);
});

test("copying a greeting's code counts as an interaction, and the visitor can still write below it", async () => {
  const { send, configure, arrive } = await openSandbox();
  const buttons = [{ type: "copy", text: "NY15", value: "NY15", postback_id: "code", role: "default" }];
  const rich_message = { template_id: "cards", elements: [{ title: "15% off", buttons }] };
  const { id } = (await configure("create_greeting", { ...draft, rich_message })).body;
  const [first, second] = [await arrive(), await arrive()];
  // The loop variable hides the module's fixed visitor. Copying leaves the greeting open, which
  // the message after the loop depends on.
  for (const visitor of [first, second]) {
    await visitor();
    await visitor("/respond", { postback_id: "code" });
  }
  // The message replaces "copy" as the interaction of the second display, so the report has one of
  // each instead of two copies.
  expect(await second("/respond", { text: "Until when?" })).toHaveProperty("chat_id");
  const filters = { from: opened_at, to: new Date(Date.now() + 60_000).toISOString() };
  const report = await send("v3.7/reports/campaigns/campaigns_conversion", { timezone: "UTC", filters });
  expect(report.body.total_by_campaign_id[id]).toMatchObject({ displayed: 2, copy: 1, message: 1 });
});

test("who writes below a greeting is answered by the AI agent that takes the team's new chats", async () => {
  const { configure, arrive } = await openSandbox();
  // The greeting isn't an AI campaign, so the AI agent gets the chat through the team's assignment
  // and not through the greeting itself.
  await configure("create_greeting", { ...draft, group: Team.General });
  const visitor = await arrive();
  await visitor();
  await visitor("/respond", { text: "Can I return a plant?" });
  expect(await visitor.findAssignee()).toBe(Agent.Fern);
});

test("a chat that begins with the form is the greeting's, also after a change of the page", async () => {
  const { send, configure, arrive } = await openSandbox();
  const { id } = (await configure("create_greeting", draft)).body;
  const visitor = await arrive();
  await visitor();
  await visitor("/close");
  // Reopening brings back the invited state, which findOpenGreeting requires, without a new
  // display, so displayed stays at 1.
  await visitor.act("reopen-greeting");
  await visitor.act("events", { events: [{ type: "filled_form", form_id: "f", form_type: "prechat", fields: [] }] });
  const filters = { from: opened_at, to: new Date(Date.now() + 60_000).toISOString() };
  const report = await send("v3.7/reports/campaigns/campaigns_conversion", { timezone: "UTC", filters });
  expect(report.body.total_by_campaign_id[id]).toMatchObject({ displayed: 1, message: 1 });
});

test("an agent manages the greetings of their own teams only", async () => {
  const { configure } = await openSandbox();
  const statusOf = async (action: string, body: object) => (await configure(action, body, Agent.Aisha)).status;
  expect(await statusOf("create_greeting", draft)).toBe(200);
  expect(await statusOf("create_greeting", { ...draft, group: Team.Orders })).toBe(403);
  // Sample greeting 2 belongs to Sales and 4 to Orders. This update fails on the team it would
  // move to, the next on the team it comes from, so both checks in update_greeting are covered.
  expect(await statusOf("update_greeting", { id: 2, group: Team.Orders })).toBe(403);
  expect(await statusOf("update_greeting", { id: 4, group: Team.Sales })).toBe(403);
  expect(await statusOf("delete_greeting", { id: 4 })).toBe(403);
});
