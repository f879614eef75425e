import type { MessageBubbleKind } from "@/conversation/MessageBubble";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { EventVisibility } from "@/services/agent-chat/chat.types";
import type { AuthoredEvent } from "./event-groups";
import type { Author } from "./messages/use-authors";

/** What the renderer of an event knows besides it. */
export interface EventRendererProps<Event extends AuthoredEvent = AuthoredEvent> {
  event: Event;
  author: Author;
  isLastEvent: boolean;
  isLastGroup: boolean;
  isSeen?: boolean;
}

/** Hovering a bubble tells its time only after a while, so that moving over the feed stays calm. */
export const TIME_TOOLTIP_DELAY = 600;

export const getTimeWithSeconds = (event: { created_at: string }) =>
  formatDate(event.created_at, DateFormat.TimeOnlyMedium);

export function getBubbleKind({ visibility }: AuthoredEvent, author: Author): MessageBubbleKind {
  if (visibility === EventVisibility.Agents) return "internal";
  return author.kind === "customer" ? "user" : author.kind;
}
