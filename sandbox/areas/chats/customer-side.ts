/*
 * Acts for the customer: opens conversations, posts messages, presses buttons and shows a chat as
 * the customer sees it. A new text takes much the same path in a new chat and in a known one. It
 * is refused if blank, handed to `collectContactDetails`, stored in a thread and only then passed
 * to the keyword replies and the AI agent, which need the chat to answer in. A pressed button can
 * send a text down this path as well.
 */
import { formatPhoneNumber } from "@/foundation/validation/phone-text";
import { type ChatEvent, SystemMessageType } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import { pressRichMessageButton } from "@/services/agent-chat/sending/press-rich-message-button";
import type { Backend } from "../../core/backend";
import { idFrom, ipAddressFrom, newId } from "../../core/ids";
import { forbidden, invalid, notFound, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { replyAsAiAgent } from "../ai-agents/ai-replies";
import { findAssetOfChat } from "../channels/incoming/assets";
import { isBlockedOnChannel } from "../channels/incoming/is-blocked";
import { replyToKeyword } from "../channels/sms/keyword-replies";
import { getShopOrigin } from "../customer-page/shop-paths";
import { chooseAssignment } from "../customer-page/widget-settings";
import { describeCustomer } from "../customers/describe-customer";
import { isBanned } from "../customers/matches-ban";
import { collectContactDetails } from "../customers/suggestions";
import { routeChat } from "../routing/route-chat";
import { postEvent } from "./events";
import { replaceSignedOutAssignee } from "./hand-over";
import { findAssignee, findCustomer, getThreads, type StoredChat } from "./stored-chat";
import { type Opening, resumeChat, startChat } from "./threads";

/**
 * The fields taken from `Opening` go on to `startChat` unchanged; its events are made from `text`.
 */
interface Beginning extends Omit<Opening, "events"> {
  name?: string;
  email?: string;
  phoneNumber?: string;
  text: string;
}

/**
 * Trimming is for the check only, and the text is stored as given. `as const` keeps `type` and
 * `visibility` as literal types instead of plain strings.
 */
const createMessage = (customerId: string, text: string) => {
  if (!text.trim()) throw invalid("`text` must not be empty");
  return { type: "message", text, author_id: customerId, visibility: "all" } as const;
};

/** Creates a customer and starts a chat with their first message. */
export function beginConversation(
  backend: Backend,
  { name, email, phoneNumber, text, ...opening }: Beginning,
): StoredChat {
  const id = newId();
  // Made before anything is stored, so a blank text throws without leaving a customer behind.
  const message = createMessage(id, text);
  const now = new Date().toISOString();
  const { organization, liveWidgets } = backend.workspace;
  const shop = getShopOrigin(backend.workspace);
  // `liveWidgets` is looked up by host name, so the shop's origin is reduced to that first.
  const isOnWebsite = liveWidgets.has(new URL(shop).hostname);
  // A name of only spaces is trimmed to nothing, and `||` then falls back to the phone number or,
  // without one, to "Customer".
  const customer: Customer = {
    id,
    name: name?.trim() || (phoneNumber ? formatPhoneNumber(phoneNumber) : "Customer"),
    email,
    phone_number: phoneNumber,
    created_at: now,
    online: true,
    visit: {
      started_at: now,
      ip: ipAddressFrom(id),
      // The application takes a visit for a sign of a working widget.
      last_pages: isOnWebsite ? [{ url: `${shop}/`, title: organization.name, opened_at: now }] : [],
    },
    statistics: { visits_count: 1 },
  };
  // Stored before the calls below, since `collectContactDetails` is given only the id to work
  // from.
  backend.workspace.customers.set(id, customer);
  backend.pushes.send("incoming_customer", describeCustomer(customer, undefined));
  collectContactDetails(backend, id, text);
  const chat = startChat(backend, customer, { ...opening, events: [message] });
  replyToKeyword(backend, chat, text);
  replyAsAiAgent(backend, chat, text);
  return chat;
}

export function requireWelcome(workspace: Workspace, customerId: string): void {
  if (isBanned(workspace, customerId))
    throw new ServiceError("authorization", "The customer is banned", { status: 403 });
}

/** Who gets the new thread of a known customer. On a messaging channel, its rules choose the team as for a new one. */
function routeReturn(backend: Backend, chat: StoredChat): Pick<Opening, "assignment" | "teamIds"> {
  const asset = findAssetOfChat(backend.workspace, chat);
  // Without an asset there are no channel rules to follow, so any free agent will do and the teams
  // are left out.
  if (!asset) return { assignment: "free-agent" };
  const teamId = routeChat(backend.workspace, { channel: asset.channel, assetId: asset.id });
  return { assignment: chooseAssignment(backend, teamId), teamIds: [teamId] };
}

/** Posts a customer's message; in a closed chat it starts a new thread. */
export function sayAsCustomer(backend: Backend, chat: StoredChat, text: string): ChatEvent {
  const customerId = findCustomer(chat)?.id ?? idFrom(chat.id);
  // This and the two checks below run before the first change, so a refused message leaves the
  // chat as it was.
  requireWelcome(backend.workspace, customerId);
  if (isBlockedOnChannel(backend.workspace, chat)) throw forbidden("The customer is blocked");
  const message = createMessage(customerId, text);
  collectContactDetails(backend, customerId, text);
  // Kept from before the message is posted, because the steps below differ for a chat that was
  // already running.
  const { active: isRunning } = chat.thread;
  // The new thread is opened with this one message, so its last event is taken as the result.
  const event = isRunning
    ? postEvent(backend, chat, message)
    : resumeChat(backend, chat, { ...routeReturn(backend, chat), events: [message] }).events.at(-1);
  if (!event) throw new Error("A resumed chat has no message");
  // A resumed chat has just had its assignment chosen by `routeReturn`; only a running one can
  // still have an assignee from earlier.
  if (isRunning) replaceSignedOutAssignee(backend, chat);
  replyToKeyword(backend, chat, text);
  replyAsAiAgent(backend, chat, text);
  return event;
}

/** The customer presses a button below a message; some buttons speak for them, unless the widget has done so. */
export function pressButton(
  backend: Backend,
  chat: StoredChat,
  eventId: string,
  postbackId: string,
  isSilent = false,
): void {
  const userId = findCustomer(chat)?.id ?? "";
  // The message may be in an older thread, so all of them are searched, and the push names the
  // thread that holds it.
  for (const thread of getThreads(chat)) {
    const event = thread.events.find(({ id }) => id === eventId);
    if (event?.type !== "rich_message") continue;
    const buttons = event.elements.flatMap((element) => element.buttons ?? []);
    const button = buttons.find(({ postback_id }) => postback_id === postbackId);
    // The message is found but has no such button. Other threads need no search, and the error
    // below is thrown.
    if (!button) break;
    const postback = { id: postbackId, toggled: true };
    // Changes the stored event in place, so the thread shows the button as pressed.
    Object.assign(event, pressRichMessageButton(event, postback, userId));
    const ids = { chat_id: chat.id, thread_id: thread.id, event_id: eventId };
    backend.pushes.send("incoming_rich_message_postback", { ...ids, user_id: userId, postback }, { chatId: chat.id });
    // Comes after the push, so the press is announced before the message it leads to. The button's
    // label stands in for a missing value.
    if (button.type === "message" && !isSilent) sayAsCustomer(backend, chat, button.value ?? button.text);
    return;
  }
  throw notFound("Button");
}

export interface CustomerMessage {
  id: string;
  from: "agent" | "customer";
  text: string;
  author?: string;
  at: string;
  /** The URL of a file, and of one that is an image. */
  file?: string;
  image?: string;
  buttons?: { id: string; text: string }[];
}

export interface CustomerView {
  active: boolean;
  /** The assignee's name. */
  agent?: string;
  agentSeenUpTo?: string;
  messages: CustomerMessage[];
}

/**
 * Buttons without a postback id are left out, since `pressButton` has nothing to find them by. A
 * rich message without buttons gives an empty list, and other events give undefined.
 */
const getButtons = (event: ChatEvent): CustomerMessage["buttons"] =>
  event.type === "rich_message"
    ? event.elements.flatMap(({ buttons = [] }) =>
        buttons.flatMap(({ postback_id: id, text }) => (id ? [{ id, text }] : [])),
      )
    : undefined;

/**
 * Undefined means that the event is not for the customer, and `toCustomerView` drops it. Of the
 * system messages, only the automation bot's texts pass.
 */
function getText(event: ChatEvent): string | undefined {
  if (event.type === "message") return event.text;
  if (event.type === "system_message" && event.system_message_type === SystemMessageType.AutomationBotTextMessage)
    return event.text;
  if (event.type === "file") return event.name;
  if (event.type === "rich_message") {
    // Title and subtitle go on lines of their own, with a blank line between elements.
    // `filter(Boolean)` avoids an empty line where one of the two is missing.
    return event.elements.map(({ title, subtitle }) => [title, subtitle].filter(Boolean).join("\n")).join("\n\n");
  }
  return undefined;
}

/** What the customer gets to see of a chat: never internal notes, nor the lines that the service writes for agents. */
export function toCustomerView(chat: StoredChat): CustomerView {
  const customerId = findCustomer(chat)?.id;
  const assignee = findAssignee(chat);
  // Takes in the messages of all the chat's threads, while `active` below speaks for the current
  // thread alone.
  const messages = getThreads(chat).flatMap(({ events }) =>
    events.flatMap((event): CustomerMessage[] => {
      const text = getText(event);
      if (text === undefined || event.visibility === "agents") return [];
      // Everybody but the customer appears as "agent", bots included.
      const from = event.author_id === customerId ? "customer" : "agent";
      const author = chat.users.find(({ id }) => id === event.author_id)?.name;
      const file = event.type === "file" ? event.url : undefined;
      // Set to the same URL as `file`, and only when the content type is known to be an image.
      const image = event.type === "file" && event.content_type?.startsWith("image/") ? file : undefined;
      return [{ id: event.id, from, text, author, at: event.created_at, file, image, buttons: getButtons(event) }];
    }),
  );
  return {
    active: chat.thread.active,
    agent: assignee?.name,
    agentSeenUpTo: assignee?.events_seen_up_to,
    messages,
  };
}
