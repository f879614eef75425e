/*
 * Answers questions to the Copilot by matching their words. answerQuestion reads the conversation
 * and tries its cases in a fixed order: a reply, a summary, an order by number, the customer, and
 * at last the knowledge. The describing functions turn workspace records into markdown, and quote
 * shortens and escapes free text on its way there.
 */
import { countOf, formatCurrency } from "@/foundation/format/numbers";
import type { Customer, CustomerOrder, CustomerOrderLine } from "@/services/agent-chat/customer.types";
import type { CopilotChatRequest, CopilotStreamSource } from "@/services/copilot/copilot-chat.types";
import type { Workspace } from "../../core/workspace";
import { readCart } from "../customers/cart";
import { isMessage } from "../help-desk/tickets/tickets";
import { listTicketsOfCustomer } from "../help-desk/tickets/tickets-of-customers";
import { answerFromKnowledge } from "../knowledge/answer-from-knowledge";
import { countSharedWords } from "../knowledge/match-words";
import type { SourceReference } from "../knowledge/passages";
import { describeDelivery, findOrder, findOrderNumber } from "../stores/describe-order";

type Context = CopilotChatRequest["context"];

interface Answer {
  /** What the Copilot says it is doing. */
  activity: string;
  text: string;
  /**
   * Set by answers from the knowledge alone, and undefined there too if no passage was found.
   */
  sources?: CopilotStreamSource[];
}

/**
 * A message of a chat or a ticket in a common form, so summarize and answerQuestion needn't know
 * which it was.
 */
interface Line {
  isCustomer: boolean;
  text: string;
}

/**
 * Empty and false items drop out, so callers can put a condition in front of a line and needn't
 * build the list step by step.
 */
const toList = (items: (string | false | undefined)[]) => items.flatMap((item) => (item ? `- ${item}` : [])).join("\n");
/** Customers write these texts, and the answer is markdown. */
const quote = (text: string) =>
  text
    .replace(/\s+/g, " ")
    .slice(0, 160)
    .replace(/[\\`*_[\]<>]/g, "\\$&");

/**
 * An unknown id gives no lines instead of an error. The mode "customer" takes the path of a chat.
 */
function readConversation({ chats, helpDesk }: Workspace, { entity_mode, context_id, customer_id }: Context): Line[] {
  if (entity_mode === "ticket") {
    const messages = helpDesk.tickets.get(context_id)?.events.filter(isMessage) ?? [];
    // A message without text stays as an empty line, so it still counts when summarize looks at
    // who wrote last.
    return messages.map(({ author, message }) => ({ isCustomer: author.type === "client", text: message.text ?? "" }));
  }
  return (chats.get(context_id)?.thread.events ?? []).flatMap((event) =>
    event.type === "message" ? { isCustomer: event.author_id === customer_id, text: event.text } : [],
  );
}

/**
 * Quotes the customer's first and latest messages and our latest, then tells by the last line
 * whose turn it is. For customer, agent, customer, they are waiting for a reply. A single customer
 * message is quoted once, because later is empty then.
 */
function summarize(lines: Line[]): string {
  const [first, ...later] = lines.filter(({ isCustomer }) => isCustomer);
  const reply = lines.findLast(({ isCustomer }) => !isCustomer);
  const last = later.at(-1);
  if (!first) return "The customer hasn't written anything yet.";
  return `Here is where this conversation stands:\n\n${toList([
    `The customer began with: "${quote(first.text)}"`,
    last && `Their latest message: "${quote(last.text)}"`,
    reply && `Our latest message: "${quote(reply.text)}"`,
    lines.at(-1)?.isCustomer ? "**They are waiting for a reply.**" : "The next move is theirs.",
  ])}`;
}

const listProducts = (lines: CustomerOrderLine[]) =>
  lines.map(({ title, quantity }) => `${quantity} × ${quote(title)}`);

function describeOneOrder(workspace: Workspace, order: CustomerOrder): string {
  const { order_number, total_price, currency, created_at, line_items = [] } = order;
  const day = new Date(created_at).toLocaleDateString("en-US", { dateStyle: "medium" });
  const total = formatCurrency(Number(total_price), currency);
  // The total is joined as the last item of the product list, so an order without line items still
  // shows it.
  return `**${order_number}** ${describeDelivery(workspace, order)}: ${[...listProducts(line_items), total].join(", ")}, on ${day}`;
}

const describeOrders = (workspace: Workspace, { orders = [] }: Customer): string =>
  orders.length === 0
    ? "This customer hasn't ordered anything yet."
    : `This customer has placed ${countOf(orders.length, "order")}:\n\n${toList(orders.map((order) => describeOneOrder(workspace, order)))}`;

function describeCustomer(workspace: Workspace, customer: Customer): string {
  const { name, email, online, visit, last_visit, statistics, orders = [] } = customer;
  // The current visit wins over the last one. With neither, place and page stay empty and their
  // lines drop out of the list.
  const { geolocation, last_pages } = visit ?? last_visit ?? {};
  // The filter avoids a stray comma: with a country but no city, the place is just the country.
  const place = [geolocation?.city, geolocation?.country].filter(Boolean).join(", ");
  const page = last_pages?.at(-1);
  const cart = listProducts(readCart(customer));
  const tickets = listTicketsOfCustomer(workspace, customer).map(
    ({ subject, status }) => `${quote(subject)} (${status})`,
  );
  return `Here is what I know about **${quote(name ?? "this visitor")}**:\n\n${toList([
    place && `Based in ${place}`,
    email ? `Can be reached at ${quote(email)}` : "Hasn't left an email address",
    `${countOf(statistics?.visits_count ?? 0, "visit")} and ${countOf(orders.length, "order")} so far`,
    tickets.length > 0 && `${countOf(tickets.length, "ticket")}: ${tickets.join(", ")}`,
    cart.length > 0 && `In the cart now: ${cart.join(", ")}`,
    page && `${online ? "Now looking at" : "Last looked at"} "${quote(page.title ?? page.url)}"`,
  ])}`;
}

/**
 * Types other than URL and FILE are sent as articles.
 */
function toStreamSource({ type, name, url, sourceId, documentId, fileType }: SourceReference): CopilotStreamSource {
  const ids = { skill_id: sourceId, document_id: documentId };
  if (type === "URL") return { type: "url", name, url, ...ids };
  return type === "FILE"
    ? { type: "file", name, file_name: name, file_type: fileType, ...ids }
    : { type: "article", name, ...ids };
}

/**
 * Asks the knowledge of the internal agent whose template is named "one". unknown is the caller's
 * text for when nothing is found; it takes the place of an undefined text.
 */
function lookUp(workspace: Workspace, question: string, unknown: string): Answer {
  const copilot = workspace.internalAgents.find(({ agent_template }) => agent_template.name === "one");
  const { text = unknown, passage } = answerFromKnowledge(workspace, copilot?.sources ?? [], question);
  return { activity: "Searching the knowledge", text, sources: passage && [toStreamSource(passage.source)] };
}

/**
 * This speaks to the agent who asked, whereas HOLDING_REPLY is a draft meant for the customer.
 */
const UNKNOWN =
  "I found nothing about that in the knowledge. I can also summarize the conversation, suggest a reply, or tell you about this customer and their orders.";
const HOLDING_REPLY = "Thank you for your message. I'm looking into it, and I'll get back to you shortly.";

/**
 * Open at the end, so it matches "summary" as well as "summarize".
 */
const SUMMARY = /\bsummar/i;
const REPLY = /\breply\b/i;
/**
 * A word boundary and then "order", so "orders" and "ordered" match but "reorder" doesn't.
 */
const ORDERS = /\border/i;
/**
 * Whole words only, or the "he" in "the" would make nearly any question one about the customer.
 */
const CUSTOMER = /\b(?:this customer|she|he|hers?|him|his|they|them|their)\b/i;

/** Answers from the conversation, an order, the customer's record or the knowledge, by the words of the question. */
export function answerQuestion(workspace: Workspace, { message, context }: CopilotChatRequest): Answer {
  const lines = readConversation(workspace, context);
  // The reply comes first, so a question that asks for a summary and a reply gets the reply. What
  // is looked up is the customer's latest message, not the agent's question.
  if (REPLY.test(message)) {
    const question = lines.findLast(({ isCustomer }) => isCustomer)?.text ?? "";
    const reply = lookUp(workspace, question, HOLDING_REPLY);
    return { ...reply, text: `You could reply:\n\n${reply.text}` };
  }
  if (SUMMARY.test(message)) return { activity: "Reading the conversation", text: summarize(lines) };
  const orderNumber = findOrderNumber(message);
  const order = findOrder(workspace, orderNumber);
  // A number that belongs to an order is enough by itself. An unknown one is reported only if the
  // question speaks of orders, as "Where is order 99999?" does; otherwise the cases below get
  // their turn.
  if (order || (orderNumber && ORDERS.test(message))) {
    const text = order
      ? `Order ${describeOneOrder(workspace, order)}.`
      : `There is no order with the number ${orderNumber}.`;
    return { activity: "Looking up the order", text };
  }

  const customer = workspace.customers.get(context.customer_id);
  // A word of the name does as well as a pronoun: "What has Emma ordered so far?" has no pronoun
  // but shares "Emma" with the record. ORDERS then picks the list of orders over the general
  // description.
  if (customer && (CUSTOMER.test(message) || countSharedWords(customer.name ?? "", message) > 0)) {
    const describe = ORDERS.test(message) ? describeOrders : describeCustomer;
    return { activity: "Looking up the customer", text: describe(workspace, customer) };
  }
  return lookUp(workspace, message, UNKNOWN);
}
