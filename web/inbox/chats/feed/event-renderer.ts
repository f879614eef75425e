import type { MessageBubbleKind } from "@/conversation/MessageBubble";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { EventVisibility } from "@/services/agent-chat/chat.types";
import type { AuthoredEvent } from "./event-groups";
import type { Author } from "./messages/use-authors";

/** The props shared by all event renderers. */
export interface EventRendererProps<Event extends AuthoredEvent = AuthoredEvent> {
  event: Event;
  author: Author;
  isLastEvent: boolean;
  isLastGroup: boolean;
  isSeen?: boolean;
}

/** The time tooltip is delayed, so that it doesn't flicker as the pointer crosses the feed. */
export const TIME_TOOLTIP_DELAY = 600;

export const getTimeWithSeconds = (event: { created_at: string }) =>
  formatDate(event.created_at, DateFormat.TimeOnlyMedium);

/** The time props of a system line. */
export const getLineTimes = (event: { created_at: string }) => ({
  timestamp: formatDate(event.created_at, DateFormat.TimeOnlyShort),
  timestampWithSeconds: getTimeWithSeconds(event),
});

/** What a customer wrote keeps their look, even where only agents can see it. */
export function getBubbleKind({ visibility }: AuthoredEvent, author: Author): MessageBubbleKind {
  if (author.kind === "customer") return "user";
  return visibility === EventVisibility.Agents ? "internal" : author.kind;
}
