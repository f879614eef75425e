/*
 * Reduces an archived chat to what its list row shows: two texts and three flags. A ticket form
 * overrides both texts. Otherwise the message text comes from the search excerpt, then the
 * summary's headline, then the first message, and the agents' names fall back to "Unassigned".
 */
import { getSummaryHeadline, SummaryStatus } from "@/conversation/summary/parse-summary";
import { markdownToPlainText } from "@/conversation/text/markdown-to-plain-text";
import { getMessagePlainText } from "@/conversation/text/message-plain-text";
import { MAX_PREVIEW_LENGTH } from "@/foundation/format/ease-layout";
import type { ArchivedChat, Thread } from "@/services/agent-chat/chat.types";
import { isFilledForm, isMessage } from "@/services/agent-chat/threads/chat-events";
import { getAgentNames } from "../thread/archived-chat-users";

function getMessageToDisplay({ events = [], summary }: Thread, highlight: string | undefined): string {
  const messages = events.filter(isMessage);
  if (highlight !== undefined) {
    // The excerpt doesn't say which message it came from, so it is read as markdown if all of them
    // are. `every` is true for an empty list, which the length check rules out.
    const isMarkdown =
      messages.length > 0 && messages.every(({ properties }) => properties?.chats?.formatting === "commonmark");
    return isMarkdown
      ? markdownToPlainText(highlight, { keepTags: ["highlight"], stripHtml: true, linkFormat: "markdown" })
      : highlight;
  }
  // This is false for a missing or failed summary, and an empty headline falls through to the
  // first message as well.
  const headline = summary?.status === SummaryStatus.Ok && getSummaryHeadline(summary);
  if (headline) return headline;
  return messages[0] ? getMessagePlainText(messages[0]).slice(0, MAX_PREVIEW_LENGTH) : "No messages";
}

/** What the archive's list says about a thread. `highlight` is the excerpt that matched the search. */
export function getArchivedChatDigest(chat: ArchivedChat, highlight?: string) {
  const { events = [], properties } = chat.thread;
  const hasTicketForm = events.some((event) => isFilledForm(event) && event.form_type === "ticket");
  return {
    hasTicketForm,
    agentsToDisplay: hasTicketForm ? "Ticket form message" : getAgentNames(chat) || "Unassigned",
    messageToDisplay: hasTicketForm ? "" : getMessageToDisplay(chat.thread, highlight),
    hasSale: properties?.ecommerce?.has_sale === true,
    hasIndirectSale: properties?.ecommerce?.has_indirect_sale === true,
  };
}
export type ArchivedChatDigest = ReturnType<typeof getArchivedChatDigest>;
