import { useMemo, useState } from "react";
import { ExpandableListContext } from "@/design-system/side-navigation/expandable-list-context";
import { InboxSection } from "@/stores/inbox-sections-order";
import { NAVIGATION_BADGES } from "@/stores/navigation-badges";
import { SYSTEM_VIEWS_FOLD_SIZE, systemTicketViews } from "../../tickets/views/system-view-list";
import { type DragProps, InboxNavigationGroup } from "../InboxNavigationGroup";
import { NavigationBadgeIndicator } from "../NavigationBadgeIndicator";
import { useInboxNavigation } from "../use-inbox-navigation-state";
import { TicketViewNavigationItem } from "./TicketViewNavigationItem";
import { getActiveTicketView } from "./ticket-list-path";

const ITEMS = systemTicketViews.map((view) => <TicketViewNavigationItem key={view.viewId} {...view} />);
const FOLDED_VIEWS: string[] = systemTicketViews.slice(SYSTEM_VIEWS_FOLD_SIZE).map(({ viewId }) => viewId);

export function TicketsNavigationSection(dragProps: DragProps) {
  const activeView = getActiveTicketView(useInboxNavigation().listPath);
  const shouldOpenTickets = activeView !== undefined && FOLDED_VIEWS.includes(activeView);

  const [isListExpanded, setIsListExpanded] = useState(shouldOpenTickets);
  const [previousView, setPreviousView] = useState(activeView);
  if (previousView !== activeView) {
    setPreviousView(activeView);
    if (shouldOpenTickets) setIsListExpanded(true);
  }
  const fold = useMemo(() => ({ isListExpanded, setIsListExpanded }), [isListExpanded]);

  return (
    <ExpandableListContext value={fold}>
      <InboxNavigationGroup
        {...dragProps}
        section={InboxSection.Tickets}
        maxItems={SYSTEM_VIEWS_FOLD_SIZE}
        shouldOpenExpandableList={shouldOpenTickets}
        rightNode={<NavigationBadgeIndicator badgeId={NAVIGATION_BADGES.INBOX.children.TICKETS.id} />}
      >
        {ITEMS}
      </InboxNavigationGroup>
    </ExpandableListContext>
  );
}
