/*
 * Builds the small line below a message from whichever parts apply: skill, internal note, label,
 * time, translation toggle and seen mark. The event and the thread context decide which parts
 * appear, and `FooterItems` leaves out the empty ones and wraps the rest. The seen mark goes in
 * separately as `end`, outside those wrappers.
 */
import { Children, type ReactNode } from "react";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Icon } from "@/design-system/icon/Icon";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useNow } from "@/foundation/react/use-now";
import { Check } from "@/icons/lib/Check";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { type ChatEvent, EventVisibility } from "@/services/agent-chat/chat.types";
import { TimeTooltip } from "../messages/EventTime";
import { useThreadContext } from "../thread-context";
import styles from "./MessageGroupFooter.module.css";
import { getWorkflowMarks, showsTimeInFooter } from "./message-marks";
import { getMessageTime } from "./message-time";

/**
 * Loaded on demand, as only messages sent by a skill need it.
 */
const SentBySkill = lazyWithRetry(async () => (await import("./SentBySkill")).SentBySkill);

export const INTERNAL_NOTE = "Internal note";

interface MessageGroupFooterProps {
  event: ChatEvent;
  /**
   * Decides whether the seen mark may appear, and whether the time is shown on a message with
   * neither a translation nor a skill.
   */
  isLastEvent?: boolean;
  /**
   * Matters only in the message's first minute, where the time reads "Now" instead of "1m".
   */
  isLastGroup?: boolean;
  label?: ReactNode;
  timeTooltipContent?: ReactNode;
  /** Whether the customer has seen the agent's message; omitted where that doesn't apply. */
  isSeen?: boolean;
  /** Given for a message that has a translation. */
  translationToggle?: { isTranslated: boolean; onToggle: () => void };
}

/** Under a bubble: what kind of message it is, how old, and whether the customer saw it. */
export function MessageGroupFooter({
  event,
  isLastEvent = true,
  isLastGroup = false,
  label,
  timeTooltipContent,
  isSeen,
  translationToggle,
}: MessageGroupFooterProps) {
  const { isLastThread, customerId } = useThreadContext();
  // The label is computed from the `now` that `useNow` supplies. In the last thread a message 30
  // seconds old reads "Now" in the last group and "1m" in others; earlier threads get a clock
  // time, whatever `now` is.
  const time = useNow((now) => getMessageTime(event.created_at, { now, isCurrentThread: isLastThread, isLastGroup }));
  const skill = getWorkflowMarks(event);
  const isInternal = event.visibility === EventVisibility.Agents;
  // Without the check for `undefined`, an event with no author would count as the customer's
  // whenever the customer's id is missing too.
  const isFromCustomer = event.author_id !== undefined && event.author_id === customerId;
  // Built once but placed by sender: first in the line for other authors, last for the customer.
  const toggle = translationToggle && (
    <FooterButton onClick={translationToggle.onToggle}>
      {translationToggle.isTranslated ? "Show original" : "Show translation"}
    </FooterButton>
  );
  // `isSeen` is compared with `undefined` because `false` has a mark of its own, the "Delivered"
  // check. Internal messages, earlier threads and events that aren't the last get none.
  const seenMark = isSeen !== undefined && !isInternal && isLastThread && isLastEvent && (
    <Icon
      source={isSeen ? VisibilityOn : Check}
      size={isSeen ? "small" : "xsmall"}
      aria-label={isSeen ? "Seen" : "Delivered"}
    />
  );
  return (
    <FooterItems end={seenMark}>
      {!isFromCustomer && toggle}
      {skill && (
        <ContentBoundary fallback="Sent by skill">
          <SentBySkill {...skill} />
        </ContentBoundary>
      )}
      {isInternal && (isFromCustomer ? "Not visible to the customer" : INTERNAL_NOTE)}
      {label}
      {showsTimeInFooter(event, isLastEvent) && (
        <TimeTooltip event={event} content={timeTooltipContent} as="span">
          <time dateTime={event.created_at}>{time}</time>
        </TimeTooltip>
      )}
      {isFromCustomer && toggle}
    </FooterItems>
  );
}

/** A footer line: its items with separators, then `end` without one. */
export function FooterItems({ children, end }: { children: ReactNode; end?: ReactNode }) {
  // `Children.map` also calls back for empty children, as `null`; without the `item &&` each of
  // them would leave an empty item in the line.
  return (
    <span className={styles.footer}>
      {Children.map(children, (item) => item && <span className={styles.item}>{item}</span>)}
      {end}
    </span>
  );
}

/** A text button in the size of a footer line. */
export const FooterButton = (props: ButtonProps) => (
  <Button kind="link" size="2xs" className={styles.button} {...props} />
);
