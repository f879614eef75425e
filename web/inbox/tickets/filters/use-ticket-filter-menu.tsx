/*
 * Builds the props of the filter menu and the figures for its active state. The view, the filters
 * in effect and the number of teams decide which conditions are offered. Choosing one only passes
 * its ID to `onSelect`, so the filters don't change here.
 */
import { useState } from "react";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useTicketView } from "../views/use-ticket-view";
import { getSetConditions, ticketConditions } from "./ticket-conditions";
import { linkFilterIds, TicketFilterId } from "./ticket-filter-keys";
import { useTicketFilters } from "./use-ticket-filters";

const { Status, Team, Teammate, Assignment } = TicketFilterId;

/** The conditions that define a view aren't offered in it. */
const FIXED_BY_VIEW: Partial<Record<TicketViewType, TicketFilterId[]>> = {
  [TicketViewType.Unassigned]: [Status, Assignment, Teammate],
  [TicketViewType.MyOpen]: [Status, Assignment, Teammate],
  [TicketViewType.Open]: [Status],
  [TicketViewType.Pending]: [Status],
  [TicketViewType.OnHold]: [Status],
  [TicketViewType.Solved]: [Status],
  [TicketViewType.Closed]: [Status],
};

/** The "Filter" menu, which the shortcut can toggle. `menuProps` are for its `ActionMenu`. */
export function useTicketFilterMenu(onSelect: (filter: TicketFilterId) => void) {
  const { viewType } = useTicketView();
  const { filters, selectedFilters, hasSelectedFilters } = useTicketFilters();
  const teamCount = ticketingTeams.list.useQuery().data?.length ?? 0;
  const isModalOpen = useInboxTicketsStore((state) => state.currentModal !== null);
  const [visible, setVisible] = useState(false);
  useShortcut(ShortcutName.AddFilter, () => setVisible(!visible), !isModalOpen);

  // Includes conditions from the view's defaults, unlike `selectedFilters`, which covers the URL
  // alone.
  const inEffect = getSetConditions(filters);
  const hidden: TicketFilterId[] = [...linkFilterIds, ...(FIXED_BY_VIEW[viewType] ?? [])];
  // While the teams are loading the count is 0, which hides the condition too. One that is already
  // in effect stays on offer, so it can still be reached.
  if (teamCount <= 1 && !inEffect.includes(Team)) hidden.push(Team);
  const offered = Object.values(TicketFilterId).filter((id) => !hidden.includes(id));
  // `ticketConditions` gives no keys for this condition, so `selectedFilters` can't contain it. It
  // is added below as one more: two selected filters in this view count as 3.
  const isUndelivered = viewType === TicketViewType.Undelivered;

  const menuProps = {
    visible,
    onOpen: () => setVisible(true),
    onClose: () => setVisible(false),
    portal: true,
    placement: "bottom-start",
    "aria-label": "Filters",
    options: offered.map((id): ActionMenuOption => {
      const { name, icon } = ticketConditions[id];
      return {
        key: id,
        element: <ListItem leftNode={<Icon source={icon} size="small" />}>{name}</ListItem>,
        onClick: () => onSelect(id),
      };
    }),
    selectedOptions: offered.filter((id) => inEffect.includes(id)),
  } as const;
  return {
    menuProps,
    selectedFiltersCount: selectedFilters.length + Number(isUndelivered),
    hasActiveFilters: hasSelectedFilters || isUndelivered,
  };
}
