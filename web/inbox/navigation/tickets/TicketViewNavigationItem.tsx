import { useEffect, useMemo } from "react";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import type { IconComponent } from "@/icons/icon-component";
import { FrameLink } from "@/routing/FrameLink";
import { accountQuery } from "@/services/accounts/accounts.get";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { getTicketsViewDefaultFilters, getTicketViewType } from "@/services/fernholt/views/system-views";
import { useTicketListCounter } from "@/services/fernholt/views/view-counters";
import { fernholtRtm } from "@/services/realtime/fernholt-rtm.instance";
import { useResolvedPeriods } from "../../tickets/filters/named-periods";
import { NavigationCount } from "../NavigationBadgeIndicator";
import { useInboxNavigation } from "../use-inbox-navigation-state";
import { getActiveTicketView } from "./ticket-list-path";
import { useTicketViewLink } from "./use-ticket-view-link";

interface TicketViewNavigationItemProps {
  viewId: string;
  label: string;
  icon: IconComponent;
  /** A custom view's filters. */
  filters?: TicketFilters;
  shouldSubscribeToCounter?: boolean;
  withDivider?: boolean;
}

/** The subscription outlives the item, so that the count is there when its group is expanded again. */
function TicketViewCounter({
  viewId,
  filters,
  isActive,
}: {
  viewId: string;
  filters?: TicketFilters;
  isActive: boolean;
}) {
  const agentId = accountQuery.useQuery().data?.account_id;
  const own = useMemo(
    () => filters ?? (agentId ? getTicketsViewDefaultFilters(agentId)[getTicketViewType(viewId)] : undefined),
    [filters, agentId, viewId],
  );
  const counted = useResolvedPeriods(own);
  useEffect(() => {
    if (counted) fernholtRtm().subscribeToTicketListCounter(viewId, counted);
  }, [viewId, counted]);
  return <NavigationCount count={useTicketListCounter(viewId) ?? 0} isActive={isActive} />;
}

export function TicketViewNavigationItem({
  viewId,
  label,
  icon,
  filters,
  shouldSubscribeToCounter = false,
  withDivider,
}: TicketViewNavigationItemProps) {
  const isActive = getActiveTicketView(useInboxNavigation().listPath) === viewId;
  return (
    <SideNavigationItem
      as={FrameLink}
      to={useTicketViewLink(viewId, filters)}
      prefetch="intent"
      data-testid={`ticket-view-nav-item-${viewId}`}
      label={label}
      leftNode={{ kind: "icon", source: icon }}
      active={isActive}
      withDivider={withDivider}
      rightNode={shouldSubscribeToCounter ? <TicketViewCounter {...{ viewId, filters, isActive }} /> : undefined}
    />
  );
}
