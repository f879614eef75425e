import { useLayoutEffect } from "react";
import { ExpandableNavigationList } from "@/design-system/side-navigation/ExpandableNavigationList";
import { useExpandableList } from "@/design-system/side-navigation/expandable-list-context";
import { SYSTEM_VIEWS_FOLD_SIZE, systemTicketViews } from "../../tickets/views/system-view-list";
import { useInboxNavigation } from "../use-inbox-navigation-state";
import { TicketViewNavigationItem } from "./TicketViewNavigationItem";
import { getActiveTicketView } from "./ticket-list-path";

const ITEMS = systemTicketViews.map((view) => <TicketViewNavigationItem key={view.viewId} {...view} />);
const FOLDED_VIEWS: string[] = systemTicketViews.slice(SYSTEM_VIEWS_FOLD_SIZE).map(({ viewId }) => viewId);

export function TicketsNavigationItems() {
  const { setIsListExpanded } = useExpandableList();
  const activeView = getActiveTicketView(useInboxNavigation().listPath);
  const foldedView = FOLDED_VIEWS.find((view) => view === activeView);
  useLayoutEffect(() => {
    if (foldedView) setIsListExpanded?.(true);
  }, [foldedView, setIsListExpanded]);
  return (
    <ExpandableNavigationList maxItems={SYSTEM_VIEWS_FOLD_SIZE} shouldOpenExpandableList={foldedView !== undefined}>
      {ITEMS}
    </ExpandableNavigationList>
  );
}
