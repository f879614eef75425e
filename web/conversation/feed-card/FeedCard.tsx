/*
 * Wraps its children in a right-aligned message bubble and hands the props it doesn't use itself
 * on to that bubble. The content becomes a focusable button only when `onClick` is given; without
 * it, no role, tab stop or handler is added.
 */
import type { KeyboardEvent, ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { MessageBubble } from "../MessageBubble";
import { MessageBubbleGroup } from "../MessageBubbleGroup";
import styles from "./FeedCard.module.css";

const TOOLTIP_DELAY = 600;

interface FeedCardProps {
  children: ReactNode;
  avatar?: ReactNode;
  disableHover?: boolean;
  actions?: ReactNode;
  tooltipContent?: ReactNode;
  fitContent?: boolean;
  onClick?: () => void;
  clickLabel?: string;
  contentClassName?: string;
}

/** A card in a feed, on the team's side: a ticket, a form, a linked chat. */
export function FeedCard({
  children,
  avatar,
  fitContent = false,
  onClick,
  clickLabel,
  contentClassName,
  ...bubble
}: FeedCardProps) {
  function onKeyDown(event: KeyboardEvent): void {
    // Key presses bubble up from links and buttons inside the card. Ignoring those keeps Enter on
    // an inner link from triggering the card as well.
    if (event.target !== event.currentTarget || (event.key !== "Enter" && event.key !== " ")) return;
    // Space would otherwise scroll the page.
    event.preventDefault();
    onClick?.();
  }

  return (
    <MessageBubbleGroup align="right" avatarNode={avatar}>
      <MessageBubble kind="isEdit" tooltipDelay={TOOLTIP_DELAY} {...bubble}>
        <div
          className={classNames(styles.content, fitContent && styles.fitted, contentClassName)}
          {...(onClick && { role: "button", tabIndex: 0, "aria-label": clickLabel, onClick, onKeyDown })}
        >
          {children}
        </div>
      </MessageBubble>
    </MessageBubbleGroup>
  );
}
