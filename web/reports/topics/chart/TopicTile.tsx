/*
 * Draws one topic as a button that grows with its number of chats, and a tooltip that lists each
 * measure. The tooltip is anchored to a rectangle kept in state: a point near the mouse, or the
 * tile's own box when the focus comes from the keyboard. Leaving or blurring the tile removes the
 * anchor, and a click selects the topic for the whole report.
 */
import { type FocusEvent, type MouseEvent, useState } from "react";
import { Text } from "@/design-system/text/Text";
import { FloatingTooltip } from "../../charts/tooltips/FloatingTooltip";
import { ReportTooltip, ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { useChatTopics } from "../ChatTopicsProvider";
import { type ChatTopic, formatMeasure, MEASURE_KEYS, MEASURES } from "../chat-topics";
import styles from "./TopTopicsChart.module.css";

/** The tooltip's distance from the pointer, sideways and upwards. */
const TOOLTIP_OFFSET = 22;

export function TopicTile({ topic }: { topic: ChatTopic }) {
  const { selectedChatTopic, setSelectedChatTopic } = useChatTopics();
  const [pointer, setPointer] = useState<DOMRect | null>(null);
  // A DOMRect without width and height is a single point. For a pointer at 100, 200 it lies at
  // 100, 178, and the tooltip's main axis offset adds the same 22 pixels sideways.
  const follow = ({ clientX, clientY }: MouseEvent) => setPointer(new DOMRect(clientX, clientY - TOOLTIP_OFFSET));
  function showForKeyboard({ currentTarget: tile }: FocusEvent) {
    // A mouse click focuses the button as well, but normally without :focus-visible. The check
    // keeps the tooltip at the pointer then, instead of moving it to the edge of the tile.
    if (tile.matches(":focus-visible")) setPointer(tile.getBoundingClientRect());
  }
  // Each topic carries the measure it is coloured by, so the figure on the tile is the one its
  // colour stands for.
  const { id, name, color, textColor, isInverted, coloredBy, metrics } = topic;
  return (
    <>
      <button
        type="button"
        aria-pressed={id === selectedChatTopic?.id}
        className={styles.tile}
        style={{ flexGrow: metrics.count, background: color, color: textColor }}
        onMouseMove={follow}
        onMouseLeave={() => setPointer(null)}
        onFocus={showForKeyboard}
        onBlur={() => setPointer(null)}
        onClick={() => setSelectedChatTopic(id)}
      >
        <Text size="sm" bold={isInverted} semiBold={!isInverted} className={styles.tile__name}>
          {name}
        </Text>{" "}
        <Text size="sm" className={styles.tile__value}>
          {formatMeasure(topic, coloredBy)}
        </Text>
      </button>
      <FloatingTooltip
        nonInteractive
        anchor={pointer && { getBoundingClientRect: () => pointer }}
        placement="right-start"
        allowedPlacements={["right-start", "left-start"]}
        offsetMainAxis={TOOLTIP_OFFSET}
        onMouseLeave={() => setPointer(null)}
      >
        <ReportTooltip header={name} minWidth="200px">
          {MEASURE_KEYS.map((key) => (
            <ReportTooltipRow key={key} value={formatMeasure(topic, key)}>
              {MEASURES[key].label}
            </ReportTooltipRow>
          ))}
        </ReportTooltip>
      </FloatingTooltip>
    </>
  );
}
