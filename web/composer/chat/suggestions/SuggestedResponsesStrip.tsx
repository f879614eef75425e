/*
 * Lays the items out as a row of chips that scrolls sideways, each with a tooltip holding its
 * details. A click on the chip or on its details hands the whole item to the parent, which decides
 * what to insert and which items remain. The local state covers only the row element and the chip
 * that has keyboard focus.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { useHorizontalScroll } from "@/design-system/measurement/use-horizontal-scroll";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { HandWave } from "@/icons/lib/HandWave";
import { Hourglass } from "@/icons/lib/Hourglass";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { Time } from "@/icons/lib/Time";
import { Transfer } from "@/icons/lib/Transfer";
import { CannedResponseEvent } from "@/services/configuration/canned-responses/canned-response-events";
import styles from "./suggestions.module.css";

/**
 * Limits the tooltip, not the insertion: of a text of 200 characters the details show the first
 * 150, while a click still passes on all 200.
 */
const DETAILS_LENGTH = 150;

/**
 * Looked up by an item's trigger without a fallback, so every event that can be offered needs an
 * entry here.
 */
const TRIGGERS = {
  [CannedResponseEvent.ChatStarted]: { icon: HandWave, reason: "The chat has just started." },
  [CannedResponseEvent.CustomerIdle]: { icon: Time, reason: "The customer hasn't written for a while." },
  [CannedResponseEvent.CustomerWaiting]: { icon: Hourglass, reason: "The customer is waiting for your reply." },
  [CannedResponseEvent.ChatTransferred]: { icon: Transfer, reason: "The chat has been transferred." },
  [CannedResponseEvent.RatedGood]: { icon: ThumbUp, reason: "The customer rated the chat as good." },
  [CannedResponseEvent.RatedBad]: { icon: ThumbDown, reason: "The customer rated the chat as bad." },
};

export interface SuggestedResponseItem {
  /**
   * Must be unique within the strip: it is the React key, and it also tells which chip has the
   * focus.
   */
  key: string;
  /** The canned response; the example chat's items have none. */
  id?: number;
  /**
   * The full text, with variables already filled in for canned responses.
   */
  text: string;
  /**
   * Shown as the heading of the details. Canned responses arrive without the tags that name a
   * trigger, since the icon stands for those.
   */
  tags: string[];
  trigger: CannedResponseEvent;
}

interface SuggestedResponseDetailsProps {
  item: SuggestedResponseItem;
  /** The keyboard, which can't point at the icon, gets the reason at once. */
  showsReason: boolean;
  onClick: () => void;
}

function SuggestedResponseDetails({ item, showsReason, onClick }: SuggestedResponseDetailsProps) {
  // The icon opens a second tooltip with the reason. For it, `showsReason || undefined` turns
  // false into undefined, which leaves the tooltip to the pointer, whereas false is what the strip
  // passes to keep one shut.
  const { icon, reason } = TRIGGERS[item.trigger];
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the chip does the same by keyboard.
    <div className={styles.details} onClick={onClick}>
      <div className={styles.heading}>
        <Tooltip
          kind="invert"
          placement="top"
          portal
          isVisible={showsReason || undefined}
          triggerRenderer={<Icon source={icon} size="small" />}
        >
          <strong>Why am I seeing this?</strong>
          <br />
          {reason}
        </Tooltip>
        <strong>{item.tags.join(", ")}</strong>
      </div>
      {item.text.slice(0, DETAILS_LENGTH)}
    </div>
  );
}

interface SuggestedResponsesStripProps {
  items: readonly SuggestedResponseItem[];
  /**
   * Keeps the details closed, while the chips themselves can still be clicked.
   */
  isTooltipDisabled: boolean;
  onClick: (item: SuggestedResponseItem) => void;
}

export function SuggestedResponsesStrip({ items, isTooltipDisabled, onClick }: SuggestedResponsesStripProps) {
  // State and not a ref: the element is null in the first render, and storing it causes another
  // one in which the scroll hook receives it.
  const [row, setRow] = useState<HTMLElement | null>(null);
  // Set only when the focus is `:focus-visible`, so a chip focused by a mouse click normally
  // doesn't open the reason. Blur clears it.
  const [focusedKey, setFocusedKey] = useState<string>();
  // Tooltips are held shut while `isScrolling`, since the chips they belong to are moving.
  const { canScrollLeft, canScrollRight, isScrolling, scroll } = useHorizontalScroll(row);
  const renderArrow = (side: "left" | "right") => (
    <span className={styles.arrow} data-side={side}>
      <Button
        kind="float"
        size="sm"
        icon={side === "left" ? ArrowBack : ArrowForward}
        aria-label={`Scroll suggested responses ${side}`}
        onClick={() => scroll(side)}
      />
    </span>
  );
  // Chip ids count positions while keys follow the items: once the first chip is used, the next
  // one becomes `suggested-response-0`. Hovering a chip that is cut off scrolls it into view, and
  // "nearest" leaves a fully visible one where it is.
  return (
    <section className={styles.area} aria-label="Suggested responses">
      {canScrollLeft && renderArrow("left")}
      <div ref={setRow} className={styles.row}>
        {items.map((item, index) => (
          <Tooltip
            key={item.key}
            portal
            placement="top-start"
            hoverOnDelay={400}
            hoverOffDelay={150}
            isVisible={isScrolling || isTooltipDisabled ? false : undefined}
            triggerRenderer={
              <button
                type="button"
                id={`suggested-response-${index}`}
                className={styles.chip}
                onClick={() => onClick(item)}
                onFocus={({ currentTarget }) =>
                  setFocusedKey(currentTarget.matches(":focus-visible") ? item.key : undefined)
                }
                onBlur={() => setFocusedKey(undefined)}
                onMouseEnter={({ currentTarget }) =>
                  currentTarget.scrollIntoView({ behavior: "smooth", block: "nearest", inline: "nearest" })
                }
              >
                {item.text}
              </button>
            }
          >
            <SuggestedResponseDetails item={item} showsReason={focusedKey === item.key} onClick={() => onClick(item)} />
          </Tooltip>
        ))}
      </div>
      {canScrollRight && renderArrow("right")}
    </section>
  );
}
