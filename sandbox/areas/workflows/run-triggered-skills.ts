/*
 * Listens to ticket changes and pushes, and starts the active skills whose trigger fits and whose
 * condition holds. Ticket events lead to startTicketSkills; pushes go through followPush, which
 * leads to skills on a running chat or, after an order, a chat's end or a rating, to skills for
 * the customer. Both ways end in startSkills, which picks the skills and finds their owners, and
 * which passes over a skill whose owner isn't among the agents. What has started in a chat thread
 * is remembered for as long as the thread exists, because one conversation causes many pushes.
 */
import { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { WorkflowTriggerKey as Trigger } from "@/services/workflows/catalogue-keys";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import type { SentPush } from "../../core/pushes";
import { findCustomer, getThreads, type StoredChat, type StoredThread } from "../chats/stored-chat";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { isMessage, toAuthor } from "../help-desk/tickets/tickets";
import { getChatTranscript } from "../help-desk/tickets/tickets-of-customers";
import { rateCondition, splitCondition } from "./condition";
import { runChatSkill } from "./run-chat-skill";
import { runTicketSkill, type SkillCustomer } from "./run-ticket-skill";

type Author = ReturnType<typeof toAuthor>;

/**
 * Receives just the condition that splitCondition takes from the skill's description, not the
 * description as a whole.
 */
type Holds = (condition: string) => boolean;

const isAbout =
  (text: string): Holds =>
  (condition) =>
    rateCondition(condition, text) > 0.5;

/** Starts the active skills with this trigger whose condition holds, each on behalf of its owner. */
function startSkills(
  { workspace }: Backend,
  trigger: string,
  holds: Holds,
  start: (workflow: Workflow, owner: Author) => void,
): void {
  for (const workflow of workspace.workflows) {
    if (!workflow.active || workflow.trigger.item_key !== trigger) continue;
    const owner = workspace.helpDesk.records.agents.find(({ ID }) => ID === workflow.created_by);
    if (owner && holds(splitCondition(workflow.description ?? "").condition)) start(workflow, toAuthor(owner));
  }
}

/** Starts skills on a ticket, or for a customer who has done something outside a running chat. */
export function startTicketSkills(
  backend: Backend,
  trigger: string,
  subject: StoredTicket | SkillCustomer,
  holds: Holds = () => true,
): void {
  startSkills(backend, trigger, holds, (workflow, owner) => runTicketSkill(backend, workflow, subject, owner));
}

/** The skills that have run in each thread: none of them runs there twice. */
const ranIn = new WeakMap<StoredThread, Set<string>>();

/**
 * Asks and records in one go: the first call with a key returns true, later ones false. The key is
 * a skill's ID for running chats and a trigger for what comes after a chat.
 */
function isFirstRun(thread: StoredThread, key: string): boolean {
  const ran = ranIn.get(thread) ?? new Set();
  ranIn.set(thread, ran);
  return !ran.has(key) && Boolean(ran.add(key));
}

/** What a customer writes later may be what the skill waits for. */
function startChatSkills(backend: Backend, chat: StoredChat): void {
  const { thread } = chat;
  const customerId = findCustomer(chat)?.id;
  const text = thread.events
    .flatMap((event) => (event.type === "message" && event.author_id === customerId ? event.text : []))
    .join("\n");
  // The callback runs just for skills whose condition holds, so a skill is marked as run no
  // earlier than that. One that doesn't fit the customer's first message can still start after the
  // third.
  startSkills(backend, Trigger.ChatStarted, isAbout(text), (workflow, { ID }) => {
    // The workspace's agents are matched by account, since the owner's ID is an account's ID.
    const ownerId = backend.workspace.agents.find(({ account_id }) => account_id === ID)?.id;
    if (isFirstRun(thread, workflow.id)) runChatSkill(backend, chat, workflow, { ownerId });
  });
}

function startSkillsAfterChat(backend: Backend, chat: StoredChat, trigger: string, holds: Holds): void {
  const { workspace } = backend;
  const customer = workspace.customers.get(findCustomer(chat)?.id ?? "");
  // Here the trigger is marked before the conditions are looked at. A second rating in the same
  // thread starts nothing, even if no skill fitted the first. Without a known customer nothing is
  // marked.
  if (!customer || !isFirstRun(chat.thread, trigger)) return;
  startTicketSkills(backend, trigger, { customer, text: getChatTranscript(workspace, chat.id, chat.thread.id) }, holds);
}

/** "After more than 15 messages" */
const isLongEnough =
  (thread: StoredThread): Holds =>
  (condition) =>
    thread.events.filter(({ type }) => type === "message").length >
    Number(condition.match(/more than (\d+)/)?.[1] ?? 0);

/**
 * One type for pushes of several kinds, which is why each field is optional.
 */
interface AboutChat {
  chat_id?: string;
  chat?: { id: string };
  customer_id?: string;
  properties?: { rating?: { score?: number } };
}

function followPush(backend: Backend, { action, payload }: SentPush): void {
  const { chats, customers } = backend.workspace;
  const { chat_id = "", chat: announced, customer_id = "", properties } = payload as AboutChat;
  const chat = chats.get(announced?.id ?? chat_id);
  const customer = customers.get(customer_id);
  // Zero is a rating and undefined is none, so the check further down compares with undefined.
  const score = properties?.rating?.score;
  // Stands before the check for a chat because an order needs only its customer. A condition with
  // the word "first" holds just while the customer has exactly one order.
  if (action === "order_created" && customer)
    startTicketSkills(
      backend,
      Trigger.OrderPlaced,
      { customer, text: "" },
      (condition) => !/\bfirst\b/i.test(condition) || customer.orders?.length === 1,
    );
  if (!chat || getThreads(chat).length === 0) return;
  if (action === "incoming_chat" || action === "incoming_event") startChatSkills(backend, chat);
  // "More than 15 messages" needs at least 16. A condition without a number counts as 0, so a
  // single message is enough.
  if (action === "chat_deactivated") startSkillsAfterChat(backend, chat, Trigger.ChatEnded, isLongEnough(chat.thread));
  // A score of 1 rules out conditions with "bad" and a score of 0 those with "good". A condition
  // with neither word holds for both.
  if (action === "thread_properties_updated" && score !== undefined)
    startSkillsAfterChat(backend, chat, Trigger.ChatRated, (condition) => !condition.includes(score ? "bad" : "good"));
}

/** Runs the skills that start by themselves. */
export function runTriggeredSkills(backend: Backend): void {
  backend.helpDeskEvents.on("ticketChanged", ({ ticket, isNew, previousStatus }) => {
    const { subject, status, source, events } = ticket;
    const text = [subject, events.find(isMessage)?.message.text].join("\n");
    // A skill that opens tickets must not start itself.
    if (isNew && source.detailedSource !== "workflows")
      startTicketSkills(backend, Trigger.TicketCreated, ticket, isAbout(text));
    // Compares with the previous status so that later changes to a solved ticket don't start the
    // skills again.
    if (!isNew && status === TicketStatus.Solved && previousStatus !== status)
      startTicketSkills(backend, Trigger.TicketSolved, ticket);
  });
  backend.pushes.subscribe((push) => followPush(backend, push));
}
