/*
 * Turns a chat's events into plain text for the message of a ticket. The chat with its users and
 * the list of its threads load side by side, then the events are read per thread from the cache
 * that the list request has filled. The builder drops events without text, sorts the rest by time
 * and prints one block for each. A failure is logged and gives an empty string, so the caller
 * needs no error handling of its own.
 */
import { getMessagePlainText } from "@/conversation/text/message-plain-text";
import { currentTimeZone } from "@/foundation/format/date.convert";
import { logError } from "@/foundation/observability/log-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { type ChatEvent, type ChatUser, EventVisibility } from "@/services/agent-chat/chat.types";
import { chatQuery } from "@/services/agent-chat/chats/chat-records";
import { readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { getListedThreadIds, getThreadsRequest, threadListOptions } from "@/services/agent-chat/threads/thread-lists";

/**
 * An empty result leaves the event out, because the builder also uses this function as its filter.
 * Visibility is checked first, so that an event for agents only is dropped whatever its type.
 */
function getContent(event: ChatEvent): string {
  if (event.visibility === EventVisibility.Agents) return "";
  if (event.type === "message") return getMessagePlainText(event);
  if (event.type === "file") return `File: ${event.name} - ${event.url}`;
  return event.type === "rich_message" ? "Sent rich message." : "";
}

/** Such as "Mon, 3/9/2026, 02:05:09 pm". */
function formatTime(createdAt: string, timeZone: string): string {
  const format = (options: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat("en-US", { ...options, timeZone }).format(new Date(createdAt));
  const day = format({ weekday: "short", month: "numeric", day: "numeric", year: "numeric" });
  const time = format({ hour: "2-digit", minute: "2-digit", second: "2-digit", hour12: true });
  // Newer locale data puts a narrow no-break space before "AM" and "PM". It is the only whitespace
  // in the time, so replacing the first match is enough.
  return `${day}, ${time.toLowerCase().replace(/\s/, " ")}`;
}

/** What the customer has seen of these events, as text. */
export function buildTranscript(events: ChatEvent[], users: ChatUser[], timeZone = currentTimeZone()): string {
  // `filter` returns a new array, so the in-place sort doesn't reorder the caller's events.
  return events
    .filter(getContent)
    .sort((a, b) => Date.parse(a.created_at) - Date.parse(b.created_at))
    .map((event, index) => {
      const authorId = "author_id" in event ? event.author_id : undefined;
      // `||` also turns an empty name into "Unknown", as it does an author who isn't among the
      // users.
      const author = authorId ? users.find(({ id }) => id === authorId)?.name || "Unknown" : "System";
      // The index counts after filtering and sorting, so the zone stands once, in the first
      // printed block.
      const time = formatTime(event.created_at, timeZone) + (index === 0 ? ` ${timeZone}` : "");
      return `${author} (${time})\n${getContent(event)}\n\n`;
    })
    .join("");
}

/** The transcript of all of the sample chat's threads, which the help desk can't build. Empty when it can't be read. */
export async function generateSampleChatTranscript(chatId: string): Promise<string> {
  try {
    // Both must finish before any events are read. Unlimited `pages` fetches until there is no
    // next page, and the zero stale time refetches a list that is already cached.
    const [{ users }, threads] = await Promise.all([
      chatQuery.ensure(chatId),
      // Each page caches its threads' events.
      queryClient().fetchInfiniteQuery({
        ...threadListOptions(getThreadsRequest(chatId)),
        pages: Number.POSITIVE_INFINITY,
        staleTime: 0,
      }),
    ]);
    return buildTranscript(
      getListedThreadIds(threads).flatMap((threadId) => readThreadEvents(chatId, threadId)),
      users,
    );
  } catch (error) {
    logError("Failed to build the sample chat's transcript:", error);
    return "";
  }
}
