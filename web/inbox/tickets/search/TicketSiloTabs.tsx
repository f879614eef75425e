/*
 * Draws a tab for each of the `siloViews` and selects the one that matches the current view; with
 * any other view no tab is selected. `preserveParams` is what takes the phrase along.
 */
import { Tabs } from "@/design-system/tabs/Tabs";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { siloViews } from "../views/system-view-list";
import { useTicketView } from "../views/use-ticket-view";

/** Repeats the search of the search route in another silo. */
export function TicketSiloTabs() {
  const { viewType } = useTicketView();
  const { navigateToTicketList } = useTicketNavigation();
  return (
    <Tabs
      aria-label="Folders"
      items={siloViews.map(({ viewId, label }) => ({
        key: viewId,
        label,
        selected: viewId === viewType,
        onClick: () => navigateToTicketList(viewId, { preserveParams: true, searchRoute: true }),
      }))}
    />
  );
}
