/*
 * Shows the requester's address beside the bar's buttons, and below it details that fold in and
 * out. Two flags carry the fold: one changes with the click, the other follows when the time of
 * the fold is over, and while they differ the bar counts as animating. The details are mounted
 * while open or animating, so that they remain visible as their height goes down to 0.
 */
import { useEffect, useId, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { useHeightResizer } from "@/design-system/measurement/use-height-resizer";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { DoubleArrowDown } from "@/icons/lib/DoubleArrowDown";
import { DoubleArrowUp } from "@/icons/lib/DoubleArrowUp";
import { track } from "@/services/analytics/analytics.instance";
import type { TicketRecipient } from "@/services/fernholt/tickets/tickets.types";
import { OtherRecipients } from "./OtherRecipients";
import styles from "./RecipientsBar.module.css";
import { RequesterField } from "./RequesterField";

/** A timer, because no `transitionend` comes when motion is reduced. */
const FOLD_DURATION = 250;

/**
 * The component takes three of these out by name and passes the rest on to the requester's field,
 * so a field added here ends up there too unless it is taken out.
 */
interface RecipientsBarProps {
  requesterAddress: string;
  replyToAddress: string;
  otherRecipients?: TicketRecipient[];
  ticketID?: string;
  customerEmail?: string;
  /** Present while the reply is long enough to be minimized. */
  heightControl?: { isMinimized: boolean; toggleMinimized: () => void };
}

/** Who a reply goes to; unfolded, also where it comes from and who gets a copy. */
export function RecipientsBar({ replyToAddress, otherRecipients = [], heightControl, ...to }: RecipientsBarProps) {
  const detailsId = useId();
  const [isOpen, setIsOpen] = useState(false);
  // Trails `isOpen` by the duration of the fold.
  const [settledOpen, setSettledOpen] = useState(false);
  // Measures the content of the details, so that the element around it can be given its height as
  // a number to unfold to.
  const { size, handleResizeRef } = useHeightResizer();
  // A click on the closed bar gives open and not settled, hence animating; after 250 ms both are
  // true and it is over. Meanwhile the button's tooltip is kept hidden, as its text has already
  // changed.
  const isAnimating = isOpen !== settledOpen;

  useEffect(() => {
    // The timer passes `isOpen` on as the argument of the setter. On mount this sets false to
    // false, which changes nothing.
    const timer = setTimeout(setSettledOpen, FOLD_DURATION, isOpen);
    // Another toggle cancels the pending timer, which would otherwise settle the bar on a state
    // that it has already left.
    return () => clearTimeout(timer);
  }, [isOpen]);

  function toggle(): void {
    // `isOpen` is still the state before the click, so an open bar reports "collapsed".
    track().ticketComposerAddressBarToggled({ state: isOpen ? "collapsed" : "expanded" });
    setIsOpen(!isOpen);
  }

  // Names what a click will do, not the present state, and serves as both the accessible name and
  // the tooltip.
  const heightLabel = heightControl?.isMinimized ? "Expand message box" : "Minimize message box";
  return (
    <div className={styles.bar}>
      <div className={styles.row}>
        <RequesterField {...to} />
        {heightControl && (
          <Button
            kind="plain"
            size="xs"
            icon={heightControl.isMinimized ? DoubleArrowUp : DoubleArrowDown}
            aria-label={heightLabel}
            tooltipContent={heightLabel}
            tooltipProps={{ placement: "top" }}
            onClick={heightControl.toggleMinimized}
          />
        )}
        <Tooltip
          kind="invert"
          placement="top"
          portal
          isVisible={isAnimating ? false : undefined}
          triggerRenderer={
            <Button
              kind="plain"
              size="xs"
              iconSlot={<Icon source={ChevronDown} size="small" className={styles.chevron} />}
              aria-label="Toggle recipient details"
              aria-expanded={isOpen}
              aria-controls={detailsId}
              onClick={toggle}
            />
          }
        >
          {isOpen ? "Hide email addresses" : "Show email addresses"}
        </Tooltip>
      </div>
      <div id={detailsId} className={styles.details} style={{ height: isOpen ? size : 0 }}>
        {(isOpen || isAnimating) && (
          <div ref={handleResizeRef}>
            <div className={styles.row}>
              <span className={styles.label}>Reply to:</span>
              <div className={styles.value}>
                <OverflowTooltipText text={replyToAddress} />
              </div>
            </div>
            {otherRecipients.length > 0 && <OtherRecipients emails={otherRecipients.map(({ email }) => email)} />}
          </div>
        )}
      </div>
    </div>
  );
}
