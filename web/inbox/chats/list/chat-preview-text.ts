/*
 * Finds the line of text that stands for a chat in a list. getChatPreview goes through the newest
 * event of each type, latest first, and stops at the first for which getChatPreviewText returns a
 * preview. Returning undefined there therefore means "try an older event", while an empty text
 * still ends the search. System events are passed on to getSystemEventPreview, which knows the
 * subtypes that have a text.
 */
import { sortBy } from "es-toolkit";
import { getSummaryEventText } from "@/conversation/summary/parse-summary";
import { MAX_PREVIEW_LENGTH } from "@/foundation/format/ease-layout";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import type { ChatEvent, ChatSummary, FormEvent, SystemEvent } from "@/services/agent-chat/chat.types";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import {
  isCustomerActivityEvent,
  isFile,
  isFilledForm,
  isMessage,
  isSystemEvent,
  isSystemMessage,
  isTicketCreatedEvent,
  isVisibleToCustomer,
} from "@/services/agent-chat/threads/chat-events";
import { readThreadEvent } from "@/services/agent-chat/threads/thread-events";
import { getCustomSkillStatusText } from "../feed/system-lines/custom-skill-string";
import { SMS_KEYWORD_TITLES } from "../feed/system-lines/OmnichannelActivity";
import { getSystemMessageText } from "../feed/system-lines/system-message-string";

export interface ChatPreview {
  text: string;
  /** Only set for what somebody has written to the other side, so not for internal notes. */
  authorId?: string;
  isFormatted?: boolean;
  /** Described by `SalePreview`, in place of a text. */
  sale?: SystemEvent;
}

/**
 * An author who is missing from the chat's users is taken for the customer, while a listed agent
 * without a name becomes "Agent".
 */
function getAuthorName(authorId: string | undefined, summary: ChatSummary): string {
  if (authorId === getCurrentAgentEmail()) return "You";
  const author = summary.users.find((user) => user.id === authorId);
  return author && !isCustomer(author) ? (author.name ?? "Agent") : getCustomerName(summary);
}

/**
 * The first label that isn't empty; without one, the caller says that a form was sent.
 */
const getFormText = ({ fields }: FormEvent) => fields.find((field) => field.label)?.label;

function getSystemEventPreview(event: SystemEvent): ChatPreview | undefined {
  if (isCustomerActivityEvent(event)) return { text: "", sale: event };
  if (isTicketCreatedEvent(event)) return { text: "Ticket created" };
  const { subtype } = event;
  // The sources are tried in turn, and an empty string counts as no text, so it falls through to
  // the next one.
  const text = getSummaryEventText(event) || getCustomSkillStatusText(event) || SMS_KEYWORD_TITLES.get(subtype);
  return text ? { text } : undefined;
}

/** An event's one-line preview; undefined for events that have none. */
function getChatPreviewText(event: ChatEvent, summary: ChatSummary): ChatPreview | undefined {
  const isFromCustomer = summary.users.some((user) => user.id === event.author_id && isCustomer(user));
  const authorId = isVisibleToCustomer(event) ? event.author_id : undefined;
  if (isMessage(event)) {
    // Only the customer's messages are shown in translation; an agent's own stay as they were
    // written. The value may be false or undefined here, hence the check for a string below.
    const translation = isFromCustomer && event.properties?.translation?.target_message;
    const text = typeof translation === "string" ? translation : event.text;
    return {
      text: text.slice(0, MAX_PREVIEW_LENGTH),
      authorId,
      isFormatted: event.properties?.chats?.formatting === "commonmark",
    };
  }
  const author = getAuthorName(event.author_id, summary);
  // A form filled in by anyone but the customer has no preview, so an older event is shown
  // instead.
  if (isFilledForm(event)) return isFromCustomer ? { text: `${author} answered a form` } : undefined;
  if (event.type === "form") return { text: getFormText(event) ?? `${author} sent a form` };
  if (isFile(event)) {
    // A file without a content type is called "a file".
    const kind = event.content_type?.startsWith("image/") ? "an image" : "a file";
    return { text: `${author} sent ${kind}`, authorId };
  }
  if (event.type === "rich_message") return { text: `${author} sent a card`, authorId };
  if (isSystemMessage(event)) {
    return event.text
      ? { text: getSystemMessageText(event.text, event.system_message_type, event.text_vars) }
      : undefined;
  }
  return isSystemEvent(event) ? getSystemEventPreview(event) : undefined;
}

/** The chat's newest event that has a preview, with its text. */
export function getChatPreview(summary: ChatSummary): { preview: ChatPreview; createdAt: string } | undefined {
  // There is one event per type, so if the newest system event has no preview, the next candidate
  // is of another type and not an earlier system event. The minus sign puts the latest first.
  const newestFirst = sortBy(Object.values(summary.last_event_per_type), [
    ({ event }) => -Date.parse(event.created_at),
  ]);
  for (const last of newestFirst) {
    // The thread's copy carries what has been added since, such as a translation.
    const event = readThreadEvent(summary.id, last.thread_id, last.event.id) ?? last.event;
    const preview = getChatPreviewText(event, summary);
    // The time belongs to the event that is previewed, so text and timestamp in a row match.
    if (preview) return { preview, createdAt: event.created_at };
  }
  return undefined;
}
