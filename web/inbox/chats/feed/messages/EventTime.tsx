import type { ReactNode } from "react";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { getTimeWithSeconds, TIME_TOOLTIP_DELAY } from "../event-renderer";

/** Formats the time lazily, only when a tooltip shows it. */
export const EventTime = ({ event }: { event: { created_at: string } }) => getTimeWithSeconds(event);

interface TimeTooltipProps {
  event: { created_at: string };
  children: ReactNode;
  /** Replaces the time. */
  content?: ReactNode;
  as?: "div" | "span";
  className?: string;
}

/** Shows an event's exact time when its children are hovered. */
export function TimeTooltip({ event, children, content, as, className }: TimeTooltipProps) {
  return (
    <Tooltip
      kind="invert"
      placement="top"
      floatingStrategy="fixed"
      hideWhenReferenceHidden
      hoverOnDelay={TIME_TOOLTIP_DELAY}
      triggerAs={as}
      triggerClassName={className}
      triggerRenderer={children}
    >
      {content ?? <EventTime event={event} />}
    </Tooltip>
  );
}
