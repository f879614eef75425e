import { countOf, formatCurrency } from "@/foundation/format/numbers";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { CopilotChatRequest, CopilotStreamSource } from "@/services/copilot/copilot-chat.types";
import type { Workspace } from "../../core/workspace";
import { isMessage } from "../help-desk/tickets/tickets";
import { answerFromKnowledge } from "../knowledge/answer-from-knowledge";
import type { SourceReference } from "../knowledge/passages";

type Context = CopilotChatRequest["context"];

interface Answer {
  /** What the Copilot says it is doing. */
  activity: string;
  text: string;
  sources?: CopilotStreamSource[];
}

interface Line {
  isCustomer: boolean;
  text: string;
}

const toList = (items: (string | false | undefined)[]) => items.flatMap((item) => (item ? `- ${item}` : [])).join("\n");
/** Customers write these texts, and the answer is markdown. */
const quote = (text: string) =>
  text
    .replace(/\s+/g, " ")
    .slice(0, 160)
    .replace(/[\\`*_[\]<>]/g, "\\$&");

function readConversation({ chats, helpDesk }: Workspace, { entity_mode, context_id, customer_id }: Context): Line[] {
  if (entity_mode === "ticket") {
    const messages = helpDesk.tickets.get(context_id)?.events.filter(isMessage) ?? [];
    return messages.map(({ author, message }) => ({ isCustomer: author.type === "client", text: message.text ?? "" }));
  }
  return (chats.get(context_id)?.thread.events ?? []).flatMap((event) =>
    event.type === "message" ? { isCustomer: event.author_id === customer_id, text: event.text } : [],
  );
}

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

function describeOrders({ orders = [] }: Customer): string {
  if (orders.length === 0) return "This customer hasn't ordered anything yet.";
  const lines = orders.map(({ order_number, total_price, currency, created_at }) => {
    const total = formatCurrency(Number(total_price), currency);
    return `**${order_number}**: ${total}, on ${new Date(created_at).toLocaleDateString("en-US", { dateStyle: "medium" })}`;
  });
  return `This customer has placed ${countOf(orders.length, "order")}:\n\n${toList(lines)}`;
}

function describeCustomer({ name, email, online, visit, last_visit, statistics, orders = [] }: Customer): string {
  const { geolocation, last_pages } = visit ?? last_visit ?? {};
  const place = [geolocation?.city, geolocation?.country].filter(Boolean).join(", ");
  const page = last_pages?.at(-1);
  return `Here is what I know about **${quote(name ?? "this visitor")}**:\n\n${toList([
    place && `Based in ${place}`,
    email ? `Can be reached at ${quote(email)}` : "Hasn't left an email address",
    `${countOf(statistics?.visits_count ?? 0, "visit")} and ${countOf(orders.length, "order")} so far`,
    page && `${online ? "Now looking at" : "Last looked at"} "${quote(page.title ?? page.url)}"`,
  ])}`;
}

function toStreamSource({ type, name, url, sourceId, documentId, fileType }: SourceReference): CopilotStreamSource {
  const ids = { skill_id: sourceId, document_id: documentId };
  if (type === "URL") return { type: "url", name, url, ...ids };
  return type === "FILE"
    ? { type: "file", name, file_name: name, file_type: fileType, ...ids }
    : { type: "article", name, ...ids };
}

function lookUp(workspace: Workspace, message: string, intro = ""): Answer {
  const activity = "Searching the knowledge";
  const copilot = workspace.internalAgents.find(({ agent_template }) => agent_template.name === "one");
  const { text, passage } = answerFromKnowledge(workspace, { agentId: copilot?.id ?? "", message });
  if (!text) return { activity, text: "I found nothing about that in the knowledge. Try asking in other words." };
  return { activity, text: intro + text, sources: passage && [toStreamSource(passage.source)] };
}

/** Answers from the conversation, the customer's record or the knowledge, by the words of the question. */
export function answerQuestion(workspace: Workspace, { message, context }: CopilotChatRequest): Answer {
  const lines = readConversation(workspace, context);
  if (/summar/i.test(message)) return { activity: "Reading the conversation", text: summarize(lines) };
  if (/\b(reply|respond)\b/i.test(message)) {
    return lookUp(workspace, lines.findLast(({ isCustomer }) => isCustomer)?.text ?? "", "You could reply:\n\n");
  }
  if (!/\b(customer|visitor)\b/i.test(message)) return lookUp(workspace, message);
  const customer = workspace.customers.get(context.customer_id);
  const describe = /order|bought/i.test(message) ? describeOrders : describeCustomer;
  const text = customer ? describe(customer) : "I have no record of this customer.";
  return { activity: "Looking up the customer", text };
}
