/*
 * Takes in what a customer sends from the widget and writes it to their stored chat. New events
 * pass one pipeline: repeated deliveries are dropped, contact details and form answers are saved,
 * and the events then go to the open chat, to a greeting that awaits a reply, or into a new
 * thread. An AI agent gets its turn last, except after a greeting. Ratings change the properties
 * of the chat's current thread and are logged there as system messages. Both ways share one helper
 * that can still write to a closed thread.
 */
import { z } from "zod";
import type { FormField } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Backend } from "../../core/backend";
import { httpUrl, nonBlank } from "../../core/schemas";
import { found, invalid } from "../../core/service-error";
import { replyAsAiAgent, welcomeAsAiAgent } from "../ai-agents/ai-replies";
import { findOpenGreeting, respondToGreeting } from "../campaigns/show-greeting";
import { requireWelcome } from "../chats/customer-side";
import { appendEvent, type EventDraft, postEvent, systemMessage } from "../chats/events";
import { replaceSignedOutAssignee } from "../chats/hand-over";
import { formField } from "../chats/new-event";
import { findChatOfCustomer, getThreads, type StoredChat } from "../chats/stored-chat";
import { resumeChat, startChat } from "../chats/threads";
import { storeCustomFormAnswers } from "../custom-forms/chat-form";
import { changeCustomer } from "../customers/change-customer";
import { collectContactDetails } from "../customers/suggestions";
import { describeFile } from "../files/files";
import { Team } from "../team/sample";
import { chooseAssignment, routeVisitor } from "./widget-settings";

/** An event as a customer sends it. `custom_id` makes a second delivery harmless. */
export const customerEvent = z.discriminatedUnion("type", [
  z.object({ type: z.literal("message"), text: nonBlank, custom_id: z.string().optional() }),
  z.object({
    type: z.literal("file"),
    url: httpUrl,
    alternative_text: z.string().optional(),
    custom_id: z.string().optional(),
  }),
  z.object({
    type: z.literal("filled_form"),
    form_id: z.string(),
    form_type: z.string().optional(),
    fields: z.array(formField),
  }),
]);
export type CustomerEvent = z.output<typeof customerEvent>;

/**
 * A chat whose thread has closed counts too, so a caller that needs an open one must check
 * `thread.active` itself.
 */
export const requireChat = ({ workspace }: Backend, visitor: Customer): StoredChat =>
  found(findChatOfCustomer(workspace, visitor.id), "Chat");

const listFields = (events: CustomerEvent[]): FormField[] =>
  events.flatMap((event) => (event.type === "filled_form" ? event.fields : []));

/**
 * Looks at the first field of the type only. A blank or non-text answer gives undefined, so an
 * empty form field cannot overwrite a name or email that is already known.
 */
function findTextAnswer(fields: FormField[], type: FormField["type"]): string | undefined {
  const answer = fields.find((field) => field.type === type)?.answer;
  return typeof answer === "string" && answer ? answer : undefined;
}

/**
 * The author and visibility are spread last, so nothing in the event can replace them. For
 * anything but a file, `file` is false, and spreading false adds nothing.
 */
function toDraft(backend: Backend, visitor: Customer, event: CustomerEvent): EventDraft {
  const file = event.type === "file" && describeFile(backend.workspace, event.url);
  return { ...event, ...file, author_id: visitor.id, visibility: "all" } as EventDraft;
}

/**
 * Searches all threads, because a message may be delivered again after its thread has closed.
 * Filled forms carry no `custom_id` and always pass.
 */
function isDuplicate(chat: StoredChat | undefined, event: CustomerEvent): boolean {
  if (!chat || event.type === "filled_form" || !event.custom_id) return false;
  return getThreads(chat).some(({ events }) =>
    events.some((sent) => "custom_id" in sent && sent.custom_id === event.custom_id),
  );
}

/**
 * The answer counts only if its `group_id` belongs to an existing team; a text answer or none
 * gives undefined.
 */
function findChosenTeam({ workspace }: Backend, fields: FormField[]): number | undefined {
  const answer = fields.find(({ type }) => type === "group_chooser")?.answer;
  return workspace.teams.find(({ id }) => typeof answer === "object" && id === answer.group_id)?.id;
}

/**
 * Posts a customer's events. Without an open chat they start one, in the team that the customer chose or that the
 * routing rules name. A form about a chat that has ended joins that chat instead.
 */
export function sendAsCustomer(backend: Backend, visitor: Customer, given: CustomerEvent[]): void {
  const { workspace } = backend;
  // Comes before the first change, so that nothing has been stored if it throws.
  requireWelcome(workspace, visitor.id);
  let chat = findChatOfCustomer(workspace, visitor.id);
  const events = given.filter((event) => !isDuplicate(chat, event));
  // A pure repeat must not trigger a second AI reply. An empty list was never a repeat, so it goes
  // on and can open a chat without events.
  if (events.length === 0 && given.length > 0) return;

  const fields = listFields(events);
  // Of several messages the last one counts: after "Hi" and "Where is my order?", the AI agent is
  // given the second.
  const text = events.findLast((event) => event.type === "message")?.text;
  changeCustomer(backend, visitor, {
    ...(findTextAnswer(fields, "name") && { name: findTextAnswer(fields, "name") }),
    ...(findTextAnswer(fields, "email") && { email: findTextAnswer(fields, "email") }),
  });
  for (const event of events)
    if (event.type === "filled_form") storeCustomFormAnswers(backend, visitor, event.form_id, event.fields);
  if (text) collectContactDetails(backend, visitor.id, text);
  const drafts = events.map((event) => toDraft(backend, visitor, event));
  const isPostchat = events.some((event) => event.type === "filled_form" && event.form_type === "postchat");

  // A message to a closed chat makes this true. A post-chat form makes it false, which sends the
  // form to the closed thread below instead of opening another.
  const isNew = !chat?.thread.active && !isPostchat;

  if (chat && !isNew) {
    for (const draft of drafts) postToLastThread(backend, chat, draft);
    replaceSignedOutAssignee(backend, chat);
  } else if (findOpenGreeting(visitor)) {
    const chosenTeam = findChosenTeam(backend, fields);
    respondToGreeting(
      backend,
      visitor,
      // Without one, the visitor has begun with the form.
      { text: text ?? "" },
      { events: drafts, ...(chosenTeam !== undefined && { teamIds: [chosenTeam] }) },
    );
    // Skips the AI agent calls at the end, since `chat` may still be undefined on this path.
    return;
  } else {
    // The customer's choice beats the routing rules. The general team also steps in when a rule
    // hides the widget, for which `routeVisitor` returns null.
    const teamId = findChosenTeam(backend, fields) ?? routeVisitor(workspace, visitor) ?? Team.General;
    const opening = { events: drafts, teamIds: [teamId], assignment: chooseAssignment(backend, teamId) };
    if (chat) resumeChat(backend, chat, opening);
    else chat = startChat(backend, visitor, opening);
  }
  // A file or form sent to an open chat gets neither a reply nor a welcome.
  if (text) replyAsAiAgent(backend, chat, text);
  else if (isNew) welcomeAsAiAgent(backend, chat);
}

/** Ratings and the post-chat form may come after the thread has been closed. */
function postToLastThread(backend: Backend, chat: StoredChat, draft: EventDraft): void {
  if (chat.thread.active) {
    postEvent(backend, chat, draft);
    return;
  }
  // This path bypasses `postEvent`, so it has to send the push itself for listeners to learn of
  // the event.
  const event = appendEvent(chat, chat.thread, draft);
  backend.pushes.send("incoming_event", { chat_id: chat.id, thread_id: chat.thread.id, event }, { chatId: chat.id });
}

export const rating = z.object({ rate: z.enum(["good", "bad"]).nullish(), comment: z.string().optional() });

/** A `rate` of null cancels the rating; without one, only the comment changes. */
export function rateChat(backend: Backend, visitor: Customer, { rate, comment }: z.output<typeof rating>): void {
  const chat = requireChat(backend, visitor);
  const { properties, id: thread_id } = chat.thread;
  // Compares with undefined because a bad rating is stored as 0, which may well be commented on.
  if (comment && !rate && properties.rating?.score === undefined)
    throw invalid("Rate the chat before you comment on it");
  const ids = { chat_id: chat.id, thread_id };
  const log = (type: Parameters<typeof systemMessage>[0]["type"], text: string, vars = {}) =>
    postToLastThread(
      backend,
      chat,
      systemMessage({ type, text, vars: { customer: visitor.name ?? "Visitor", ...vars } }),
    );

  if (rate === null) {
    // The comment goes together with the score, which is why the push names both.
    delete properties.rating;
    backend.pushes.send(
      "thread_properties_deleted",
      { ...ids, properties: { rating: ["score", "comment"] } },
      { chatId: chat.id },
    );
    log("rating.chat_rating_canceled", "%customer% canceled the chat rating");
    return;
  }
  // A form that is sent again, because it arrived only in part, brings the same rating.
  const previous = properties.rating;
  // Without a `rate` this is 0 but goes unused, as both places below test `rate` first.
  const score = rate === "good" ? 1 : 0;
  // Builds a new object, so `previous` keeps the old values for the comparisons below. A score of
  // 1 with a comment, followed by "bad", becomes 0 with the same comment.
  properties.rating = { ...previous, ...(rate && { score }), ...(comment && { comment }) };
  backend.pushes.send(
    "thread_properties_updated",
    { ...ids, properties: { rating: properties.rating } },
    { chatId: chat.id },
  );
  if (rate && score !== previous?.score) log("rating.chat_rated", "%customer% rated the chat %score%", { score: rate });
  if (comment && comment !== previous?.comment)
    log("rating.chat_commented", "%customer% left the comment: %comment%", { comment });
}
