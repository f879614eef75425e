import { DateFormat, formatDate } from "@/foundation/format/date.format";
import type { MessageBubbleKind } from "@/inbox/conversation/MessageBubble";
import { EventVisibility, type FileEvent, type MessageEvent } from "@/services/agent-chat/chat.types";
import type { Author } from "./use-authors";

/** What the renderer of a message or a file knows besides the event. */
export interface EventRendererProps<Event extends MessageEvent | FileEvent> {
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

export function getBubbleKind({ visibility }: MessageEvent | FileEvent, author: Author): MessageBubbleKind {
  if (visibility === EventVisibility.Agents) return "internal";
  return author.kind === "customer" ? "user" : author.kind;
}
