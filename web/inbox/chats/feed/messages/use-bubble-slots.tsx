/*
 * Gathers the props that surround a bubble's content, for the caller to spread and override. The
 * last event shows its time in a footer and the others in a tooltip; the same tooltip content
 * serves both.
 */
import type { ReactNode } from "react";
import type { MessageBubbleProps } from "@/conversation/MessageBubble";
import { type EventRendererProps, getBubbleKind, TIME_TOOLTIP_DELAY } from "../event-renderer";
import { MessageGroupFooter } from "../footer/MessageGroupFooter";
import { AddReactionButton, ReactionBadge } from "../reactions/Reactions";
import { useMessageReaction } from "../reactions/use-message-reaction";
import { EventTime } from "./EventTime";

/** What every event's bubble has around its content: its look, its time, and its reaction or the button for one. */
export function useBubbleSlots(
  { event, author, isLastEvent, isLastGroup, isSeen }: EventRendererProps,
  tooltip: ReactNode = <EventTime event={event} />,
) {
  // One state feeds both slots: an existing reaction shows as a badge, even when read-only, and
  // the add button appears only while there is none.
  const state = useMessageReaction(event);
  return {
    kind: getBubbleKind(event, author),
    tooltipContent: !isLastEvent && tooltip,
    tooltipDelay: TIME_TOOLTIP_DELAY,
    footer: isLastEvent && (
      <MessageGroupFooter event={event} isLastGroup={isLastGroup} isSeen={isSeen} timeTooltipContent={tooltip} />
    ),
    actions: !state.readOnly && !state.reaction && <AddReactionButton {...state} />,
    emoji: state.reaction && <ReactionBadge {...state} />,
  } satisfies Partial<MessageBubbleProps>;
}
