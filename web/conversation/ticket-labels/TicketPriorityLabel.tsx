/*
 * Shows a ticket's priority as a coloured icon, optionally with its name beside it and a tooltip
 * around it. Icon, colour and name are looked up by the priority in shared tables.
 */
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { TooltipProps } from "@/design-system/tooltip/tooltip.types";
import type { TicketPriority } from "@/services/fernholt/fernholt-api.types";
import { ticketPriorityLabels } from "@/services/fernholt/tickets/ticket-labels";
import styles from "./TicketLabels.module.css";
import { ticketPriorityIcons } from "./ticket-looks";

interface TicketPriorityLabelProps {
  priority: TicketPriority;
  withLabel?: boolean;
  withTooltip?: boolean;
  tooltipHoverOnDelay?: TooltipProps["hoverOnDelay"];
  size?: "small" | "medium";
  className?: string;
}

export function TicketPriorityLabel({
  priority,
  withLabel = false,
  withTooltip = false,
  tooltipHoverOnDelay,
  size = "medium",
  className,
}: TicketPriorityLabelProps) {
  const { icon, color } = ticketPriorityIcons[priority];
  const label = ticketPriorityLabels[priority];
  // Serves as both the tooltip's text and the accessible name, so the two can't differ.
  const description = `${label} priority`;
  // Without visible text, the block is exposed as an image with a name. With the text shown, that
  // role is left out, so that the label itself is read.
  const block = (
    <div
      data-testid="ticket-priority-label"
      className={classNames("ticket-priority-label", styles.priority, className)}
      {...(!withLabel && { role: "img", "aria-label": description })}
    >
      <Icon source={icon} color={color} size={size} />
      {withLabel && <Text size={size === "small" ? "sm" : "md"}>{label}</Text>}
    </div>
  );
  if (!withTooltip) return block;
  return (
    <Tooltip kind="invert" placement="top" portal hoverOnDelay={tooltipHoverOnDelay} triggerRenderer={block}>
      {description}
    </Tooltip>
  );
}
