/*
 * Renders the time of an event in two forms: a short label that moves with the clock, and the full
 * date and time in a tooltip. The two are independent; callers wrap whatever should open the
 * tooltip in `ExactTimeTooltip`.
 */
import type { ReactNode } from "react";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { dynamicDateLabel, longDateTimeParts } from "@/foundation/format/date.dynamic-format";
import { useNow } from "@/foundation/react/use-now";

const TOOLTIP_DELAY = 600;

export const useEventTime = (timestamp: string): string => useNow(() => dynamicDateLabel(timestamp));

/** "Now", an age or a date, kept current. */
export function EventTime({ timestamp }: { timestamp: string }) {
  // `dateTime` keeps the exact timestamp in the markup, whatever the label says.
  return <time dateTime={timestamp}>{useEventTime(timestamp)}</time>;
}

/**
 * As a separate component it formats the date when the tooltip renders its content, not with each
 * render of the trigger.
 */
function ExactTime({ timestamp }: { timestamp: string }) {
  const { dateStr, timeStr } = longDateTimeParts(timestamp);
  return (
    <>
      <div>{dateStr}</div>
      <div>{timeStr}</div>
    </>
  );
}

interface ExactTimeTooltipProps {
  timestamp: string;
  /** A line above the time. */
  heading?: string;
  children: ReactNode;
}

export function ExactTimeTooltip({ timestamp, heading, children }: ExactTimeTooltipProps) {
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      hideWhenReferenceHidden
      hoverOnDelay={TOOLTIP_DELAY}
      triggerRenderer={children}
    >
      {heading && <b>{heading}</b>}
      <ExactTime timestamp={timestamp} />
    </Tooltip>
  );
}
