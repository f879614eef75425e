import type { Customer } from "@/services/agent-chat/customer.types";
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

/** Starts the active skills with this trigger whose condition holds, each on behalf of its owner. */
function startSkills(
  { workspace }: Backend,
  trigger: string,
  start: (workflow: Workflow, owner: Author) => void,
  holds: (condition: string) => boolean = () => true,
): void {
  for (const workflow of workspace.workflows) {
    if (!workflow.active || workflow.trigger.item_key !== trigger) continue;
    const owner = workspace.helpDesk.records.agents.find(({ ID }) => ID === workflow.created_by);
    if (owner && holds(splitCondition(workflow.description ?? "").condition)) start(workflow, toAuthor(owner));
  }
}

const isAbout = (text: string) => (condition: string) => rateCondition(condition, text) > 0.5;

function startTicketSkills(backend: Backend, trigger: string, ticket: StoredTicket, text?: string): void {
  const start = (workflow: Workflow, owner: Author) => runTicketSkill(backend, workflow, ticket, owner);
  startSkills(backend, trigger, start, text === undefined ? undefined : isAbout(text));
}

/** Starts the skills that begin with something that a customer has done outside a running chat. */
export function startCustomerSkills(
  backend: Backend,
  trigger: string,
  customer: Customer,
  { text = "", holds }: Partial<SkillCustomer> & { holds?: (condition: string) => boolean } = {},
): void {
  startSkills(
    backend,
    trigger,
    (workflow, owner) => runTicketSkill(backend, workflow, { customer, text }, owner),
    holds,
  );
}

/** The skills that have run in each thread: none of them runs there twice. */
const ranIn = new WeakMap<StoredThread, Set<string>>();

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
  const start = (workflow: Workflow, { ID }: Author) => {
    const ownerId = backend.workspace.agents.find(({ account_id }) => account_id === ID)?.id;
    if (isFirstRun(thread, workflow.id)) runChatSkill(backend, chat, workflow, { ownerId });
  };
  startSkills(backend, Trigger.ChatStarted, start, isAbout(text));
}

function startSkillsAfterChat(
  backend: Backend,
  chat: StoredChat,
  trigger: string,
  holds?: (condition: string) => boolean,
) {
  const { workspace } = backend;
  const { thread } = chat;
  const customer = workspace.customers.get(findCustomer(chat)?.id ?? "");
  if (customer && isFirstRun(thread, trigger))
    startCustomerSkills(backend, trigger, customer, { text: getChatTranscript(workspace, chat.id, thread.id), holds });
}

/** "After more than 15 messages" */
const isLongEnough = (thread: StoredThread) => (condition: string) =>
  thread.events.filter(({ type }) => type === "message").length > Number(condition.match(/more than (\d+)/)?.[1] ?? 0);

const isRated = (score: number) => (condition: string) =>
  !(score ? /\b(?:bad|badly|poor|low|negative)\b/i : /\b(?:good|well|high|positive)\b/i).test(condition);

const isOrderWanted =
  ({ orders = [] }: Customer) =>
  (condition: string) =>
    !/\bfirst\b/i.test(condition) || orders.length === 1;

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
  const score = properties?.rating?.score;
  if (action === "order_created" && customer)
    startCustomerSkills(backend, Trigger.OrderPlaced, customer, { holds: isOrderWanted(customer) });
  if (!chat || getThreads(chat).length === 0) return;
  if (action === "incoming_chat" || action === "incoming_event") startChatSkills(backend, chat);
  if (action === "chat_deactivated") startSkillsAfterChat(backend, chat, Trigger.ChatEnded, isLongEnough(chat.thread));
  if (action === "thread_properties_updated" && score !== undefined)
    startSkillsAfterChat(backend, chat, Trigger.ChatRated, isRated(score));
}

/** Runs the skills that start by themselves. */
export function runTriggeredSkills(backend: Backend): void {
  backend.helpDeskEvents.on("ticketChanged", ({ ticket, isNew, previousStatus }) => {
    const { subject, status, source, events } = ticket;
    const text = [subject, events.find(isMessage)?.message.text].join("\n");
    // A skill that opens tickets must not start itself.
    if (isNew && source.detailedSource !== "workflows") startTicketSkills(backend, Trigger.TicketCreated, ticket, text);
    if (!isNew && status === TicketStatus.Solved && previousStatus !== status)
      startTicketSkills(backend, Trigger.TicketSolved, ticket);
  });
  backend.pushes.subscribe((push) => followPush(backend, push));
}
