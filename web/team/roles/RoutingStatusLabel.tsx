/*
 * Shows a routing status as a badge followed by its label, both looked up by the same status.
 */
import { Flex } from "@/design-system/flex/Flex";
import { StatusBadge, type StatusBadgeKind } from "@/design-system/status-badge/StatusBadge";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { ROUTING_STATUS_DISPLAY } from "@/services/agent-chat/routing-status/routing-status-display";

/**
 * The Record type makes the compiler demand a badge for each RoutingStatus.
 */
const BADGE_KINDS: Record<RoutingStatus, StatusBadgeKind> = {
  [RoutingStatus.AcceptingChats]: "accept",
  [RoutingStatus.NotAcceptingChats]: "not-accept",
  [RoutingStatus.Offline]: "offline",
};

export function RoutingStatusLabel({ status }: { status: RoutingStatus }) {
  // The badge is hidden from assistive technology because the text beside it already names the
  // status.
  return (
    <Flex alignItems="center" gap="var(--spacing-2)">
      <StatusBadge kind={BADGE_KINDS[status]} size="LG" aria-hidden="true" />
      <OverflowTooltipText text={ROUTING_STATUS_DISPLAY[status].label} />
    </Flex>
  );
}
