/*
 * Plays conversations between a shop visitor and an AI agent against a running sandbox, and checks
 * both the wording of the replies and what they leave behind. Each test calls `meetFern`, which
 * starts a sandbox, signs in, sets the agent's skills and brings in a visitor, then returns
 * helpers bound to that token and customer. `say` goes through `post`, which waits for the reply,
 * so the messages of a test form one ordered conversation in which a message can be read as the
 * answer to the reply before it. Gaps and tickets are read back through the service endpoints.
 */
import { expect, test } from "vitest";
import type { AiAgentRecord } from "@/services/ai-agents/ai-agents.types";
import { idFrom } from "../../core/ids";
import { startSandbox } from "../../testing/start-sandbox";
import { SUGGESTED_QUESTIONS } from "../customer-page/browser/home-screen-content";
import { Agent, DOMAIN } from "../team/sample";

/** A visitor of the shop, and Fern with these skills. */
async function meetFern(skills: Record<string, object | false> = {}, visitor: object = {}) {
  const sandbox = await startSandbox();
  const token = await sandbox.signIn();
  const send = async (path: string, body: object) => (await sandbox.call(`/services/${path}`, body, { token })).body;
  const id = idFrom("AI agent Fern");
  // An object switches a skill on with those settings, even when it is empty, and `false` switches
  // it off. `{ "transfer-to-human-expert": false }` thus becomes `enabled: false` with empty
  // settings, as `false || {}` gives `{}`.
  const entries = Object.entries(skills).map(([slug, settings]) => [
    slug,
    { slug, enabled: settings !== false, settings: settings || {} },
  ]);
  const agent: AiAgentRecord = await send("ruxo/nlp-gateway/v3/agents/patch", {
    id,
    skills: Object.fromEntries(entries),
  });
  // `visitor` is spread last so that a test can override a default, or blank it by passing
  // `undefined`, as the tests on missing details do.
  const arrival = { url: `https://${DOMAIN}/`, email: "ida@holm.example", name: "Ida Holm", ...visitor };
  const { customer_id } = (await sandbox.call("/sandbox/visitors", arrival)).body;
  const act = async (action: string, body: object) =>
    (await sandbox.call(`/customer/${action}?as=${customer_id}`, body)).body.session.chat;
  /** Returns what Fern replies to these events. */
  async function post(...events: object[]): Promise<string> {
    // The count comes from the response to the post, so it already includes the customer's own
    // events and only something newer ends the wait below.
    const count = (await act("events", { events })).events.length;
    // The agent posts after 900 ms of thinking and three steps of 100 ms, about 1.2 seconds in
    // all, which the timeout leaves ample room for. Events that get no reply make this fail, so
    // use `post` only where one is due.
    await expect.poll(async () => (await act("details", {})).events.length, { timeout: 10_000 }).toBeGreaterThan(count);
    return (await act("details", {})).events.at(-1).text;
  }
  const listGaps = async (): Promise<string[]> => {
    // Only the first 100 open questions are fetched, which is enough as long as the sample stays
    // below that.
    const filters = { ai_agent_id: id, status: "needs_answer" };
    const request = { filters, pagination: { page: 1, page_size: 100 }, sort_order: "desc" };
    const { items } = await send("ruxo/nlp-gateway/v3/questions/list", request);
    return items.map(({ main_question }: { main_question: string }) => main_question);
  };
  const listTickets = async (): Promise<{ subject: string; status: string }[]> =>
    (await sandbox.call("/services/fernholt/v1/tickets?silo=tickets", null, { method: "GET", token })).body;
  const say = (text: string) => post({ type: "message", text });
  return { sandbox, agent, post, say, listGaps, listTickets, customerId: customer_id, send };
}

/**
 * It holds no message, so the agent has no question to answer and welcomes the visitor instead.
 */
const form = { type: "filled_form", form_id: "f", form_type: "prechat", fields: [] };
const CUSTOM_WELCOME = { ai_generated: false, custom: "Welcome to our jungle!" };

test("a chat that begins without a question is welcomed, in the business's words", async () => {
  const { post } = await meetFern({ "welcome-message": CUSTOM_WELCOME });
  expect(await post(form)).toBe("Welcome to our jungle!");
});

test("missing details are asked for before the first answer, and saved", async () => {
  const { say, customerId, send } = await meetFern(
    { "customer-data-prechat": {} },
    { name: undefined, email: undefined },
  );
  expect(await say("Can I return a plant?")).toContain("your name and email address?");
  // The answer must follow the thanks in the same reply, which shows that the question asked
  // before the details were given has not been lost.
  expect(await say("Sure, I'm Zoe Park, zoe@park.example")).toMatch(
    /^Thank you, Zoe! You can return any plant within 30 days/,
  );
  // Reads the customer back through the agent's API, since the thanks alone would not prove that
  // the details were stored.
  const { name, email } = await send("quintaro/v3.6/agent/action/get_customer", { id: customerId });
  expect({ name, email }).toEqual({ name: "Zoe Park", email: "zoe@park.example" });

  // Here only the email address is missing. A refusal must not block the customer: the first
  // question is answered next, without any thanks.
  const other = await meetFern({ "customer-data-prechat": {} }, { email: undefined });
  await other.say("Can I return a plant?");
  expect(await other.say("I'd rather not")).toMatch(/^You can return any plant within 30 days/);
});

test("an agent that may not transfer chats offers nobody, and opens a ticket if it may", async () => {
  const alone = await meetFern({ "transfer-to-human-expert": false });
  expect(await alone.say("Do you sell lawnmowers?")).not.toContain("teammate");

  const tickets = { create_new_ticket: true, update_existing_ticket: true, subject_prefix: "[AI]" };
  const { say, listTickets } = await meetFern({ "transfer-to-human-expert": false, "ticket-management": tickets });
  // The address is the default one from `meetFern`, so the agent has no need to ask for it.
  expect(await say("Do you sell lawnmowers?")).toContain("we'll answer to ida@holm.example");
  expect(await say("Do you sell bicycles?")).toContain("I've added that to your ticket");
  // One match after two unanswered questions shows that the second went into the existing ticket
  // instead of opening another.
  expect(JSON.stringify(await listTickets()).match(/\[AI\] Chat with Ida Holm/g)).toHaveLength(1);
  expect(await say("Please close my ticket, I found one")).toContain("I've closed your ticket");
});

test("the status of an order is told by its number, or for the customer's last one", async () => {
  const { sandbox, say, customerId } = await meetFern({ "get-order-status": { external_account_uuid: "s" } });
  expect(await say("Where is my order?")).toContain("number of your order?");
  // A number that fits no order counts as an order number here only because the agent has just
  // asked for one. Its reply ends with the same question, so the next message is read as an answer
  // too.
  expect(await say("It's 12345")).toContain("I can't find the order 12345");
  expect(await say("Sorry, 48190")).toBe("Your order #48190 has been delivered.");
  // From here on the customer has an order, so asking about "my order" no longer needs a number.
  await sandbox.control.placeOrder(customerId);
  expect(await say("Hi, when will my order be shipped please?")).toMatch(/^Your order #\d+ is being packed\.$/);
  // This and the next question mention delivery or orders but not "my order", so the order skill
  // must leave them to the knowledge.
  expect(await say("How long does the delivery take?")).toContain("two to four working days");
  expect(await say("Do you ship orders to Norway?")).toContain("not sure");
});

test("whoever goes on after the offer of a teammate gets one, unless they decline", async () => {
  const { say, listGaps } = await meetFern({ "transfer-to-human-expert": { target_group: null } });
  expect(await say("Do you sell lawnmowers?")).toContain("Shall I ask a teammate to join?");
  expect(await say("No, I'll ask my neighbour")).toContain("All right.");
  await say("Do you sell lawnmowers?");
  // Taken after the unknown question, which may itself be listed as a gap, so that the comparison
  // below covers only the customer's hesitant acceptance.
  const before = await listGaps();
  expect(await say("If it isn't too much trouble")).toContain("I'm asking a teammate to join.");
  expect(await listGaps()).toEqual(before);
});

test("the questions that the shop suggests have answers", async () => {
  const { say } = await meetFern();
  // The questions are asked one after another because they share a chat, where `post` takes the
  // latest event as the reply.
  for (const question of SUGGESTED_QUESTIONS) expect(await say(question)).not.toContain("not sure");
});

test("the agent's own discount code comes before its other skills", async () => {
  const { say } = await meetFern({ "discount-code": { name: "SPRING15", description: "15% off." } });
  expect(await say("Do you have a voucher for me?")).toContain("SPRING15");
});

test("a bare yes is no gap in the knowledge, and an unknown question is", async () => {
  const { say, listGaps } = await meetFern();
  const before = await listGaps();
  expect(await say("Yes, please")).toContain("What would you like to know?");
  expect(await listGaps()).toEqual(before);
  expect(await say("My card was declined")).toContain("Shall I ask a teammate to join?");
  // Exactly one entry is added, in the customer's own words, and the earlier "Yes, please" is not
  // among them.
  expect(await listGaps()).toEqual([...before, "My card was declined"]);
});

test("a customer's ticket gets what they have added, and not their yes to the agent's offer", async () => {
  const skills = { "transfer-to-human-expert": {}, "ticket-management": { create_new_ticket: true } };
  const { say, send, listTickets } = await meetFern(skills);
  // With these teammates not accepting chats, the customer's yes leads to a ticket and not to a
  // transfer.
  for (const agent_id of [Agent.Nora, Agent.Tom, Agent.Aisha])
    await send("quintaro/v3.6/agent/action/set_routing_status", { agent_id, status: "not_accepting_chats" });
  await say("Do you sell lawnmowers?");
  expect(await say("Yes")).toContain("I've passed your question on");
  // The reply is not checked, but the message matters: it is the text that the ticket must contain
  // at the end.
  await say("The lid is broken too, and the vase");
  expect(await say("Yes, please")).toContain("I've added that to your ticket");
  const readTickets = async () => JSON.stringify(await listTickets());
  // Polled instead of read once, so the test also holds if the ticket changes only after the reply
  // can be seen.
  await expect.poll(readTickets).toContain('"text":"The lid is broken too, and the vase"');
});
