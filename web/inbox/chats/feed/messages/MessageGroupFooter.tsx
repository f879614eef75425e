/*
 * Draws the line under a bubble: an optional internal note mark, an optional label, the message's
 * age with a tooltip, and a receipt icon. The age depends on the clock and on where the message
 * stands, so it is worked out through `useNow`, while the rest follows from the props and the
 * thread context.
 */
import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { useNow } from "@/foundation/react/use-now";
import { Check } from "@/icons/lib/Check";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { EventVisibility } from "@/services/agent-chat/chat.types";
import type { AuthoredEvent } from "../event-groups";
import { TIME_TOOLTIP_DELAY } from "../event-renderer";
import { useThreadContext } from "../thread-context";
import { EventTime } from "./EventTime";
import styles from "./MessageGroupFooter.module.css";
import { getMessageTime } from "./message-time";

interface MessageGroupFooterProps {
  event: AuthoredEvent;
  isLastGroup?: boolean;
  label?: ReactNode;
  timeTooltipContent?: ReactNode;
  /** Whether the customer has seen the agent's message; omitted where that doesn't apply. */
  isSeen?: boolean;
}

/** Under the last bubble of a group: what kind of message it is, how old, and whether the customer saw it. */
export function MessageGroupFooter({
  event,
  isLastGroup = false,
  label,
  timeTooltipContent = <EventTime event={event} />,
  isSeen,
}: MessageGroupFooterProps) {
  const { isLastThread } = useThreadContext();
  // The label is computed inside the callback from the time that `useNow` passes in. In the last
  // thread, a message 30 seconds old reads "Now" in the last group and "1m" in an earlier one.
  const time = useNow((now) => getMessageTime(event.created_at, { now, isCurrentThread: isLastThread, isLastGroup }));
  // Also suppresses the receipt below, whatever `isSeen` says, since an internal note is for
  // agents only.
  const isInternal = event.visibility === EventVisibility.Agents;
  return (
    <span className={styles.footer}>
      {isInternal && <span>Internal note</span>}
      {label && <span>{label}</span>}
      <Tooltip
        kind="invert"
        placement="top"
        floatingStrategy="absolute"
        hideWhenReferenceHidden
        hoverOnDelay={TIME_TOOLTIP_DELAY}
        triggerAs="span"
        triggerRenderer={<time dateTime={event.created_at}>{time}</time>}
      >
        {timeTooltipContent}
      </Tooltip>
      {isSeen !== undefined && !isInternal && isLastThread && (
        <Icon
          source={isSeen ? VisibilityOn : Check}
          size={isSeen ? "small" : "xsmall"}
          aria-label={isSeen ? "Seen" : "Delivered"}
        />
      )}
    </span>
  );
}
