/*
 * Derives the list's filters and several flags from the URL and the current view, and provides the
 * setter. A change is written to the URL, and the new location then leads to a new derivation, so
 * no second copy has to be kept in step.
 */
import { useCallback, useMemo } from "react";
import { useLocation } from "react-router";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import { track } from "@/services/analytics/analytics.instance";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { getTicketsViewDefaultFilters, TicketViewType } from "@/services/fernholt/views/system-views";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useTicketView } from "../views/use-ticket-view";
import { hasSameConditions, parseTicketFilters } from "./parse-ticket-filters";
import { getSelectedTicketFilters, getSetConditions } from "./ticket-conditions";
import { defaultTicketSorting, isEmptyFilterValue } from "./ticket-filter-keys";
import { useListParamsWriter } from "./use-list-params-writer";
import { applyParamChanges, getFilterChanges, type SetFilter } from "./write-ticket-filters";

/** The filters of the list on screen: the view's defaults, overridden by the URL, which is their only store. */
export function useTicketFilters() {
  const { pathname, search } = useLocation();
  const { viewType, viewParam, view } = useTicketView();
  const agentId = accountQuery.useSuspenseQuery(ME).data.account_id;
  const sorting = useInboxTicketsStore((state) => state.ticketViewSorting[viewParam] ?? defaultTicketSorting);
  const writeParams = useListParamsWriter();

  // Later spreads win, so a view's defaults can override the stored sorting.
  const defaults = useMemo<TicketFilters>(
    () => ({ silo: TicketSilo.Tickets, ...sorting, ...getTicketsViewDefaultFilters(agentId)[viewType] }),
    [sorting, agentId, viewType],
  );

  const state = useMemo(() => {
    const parsed = parseTicketFilters(new URLSearchParams(search));
    // A parsed key replaces its default whole: an `assignment` in the URL displaces both the team
    // and the agent of the view's own.
    const filters = { ...defaults, ...parsed };
    // Whoever wants to delete a ticket field has to find its values in every folder.
    if (parsed.customFieldsExist) filters.silo = Object.values(TicketSilo);
    // Takes `parsed`, not `filters`, so that the view's defaults don't count as selected.
    const selectedFilters = getSetConditions(parsed);
    const hasSelectedFilters = selectedFilters.length > 0;
    const hasModifiedCustomViewFilters = view !== undefined && !hasSameConditions(view.filters, filters);
    // Neither of these is a condition with a chip. With `query=a` alone, `hasSelectedFilters` is
    // false but `hasFiltersOrSearchApplied` is true.
    const hasUnsavableConditions = Boolean(parsed.query || parsed.customFieldsExist);
    return {
      filters,
      selectedFilters,
      hasSelectedFilters,
      hasModifiedCustomViewFilters,
      hasFiltersOrSearchApplied: hasSelectedFilters || hasUnsavableConditions,
      /** The list differs from the view, whose live counter therefore doesn't count it. */
      shouldIgnoreRealtimeCounter: hasUnsavableConditions || (view ? hasModifiedCustomViewFilters : hasSelectedFilters),
      canSaveView: filters.silo === TicketSilo.Tickets && viewType !== TicketViewType.Undelivered,
      viewId: view?.ID ?? "",
    };
  }, [search, defaults, view, viewType]);

  const setFilter = useCallback<SetFilter>(
    (key, value, part, { replace = false, skipAnalytics = false } = {}) => {
      // Works from the parameters it is handed, not from this render's `search`, because the
      // writer may hold the change back until a navigation ends.
      const update = (params: URLSearchParams) => {
        // Falls back to the view's assignment, since changing the team or the agent has to carry
        // the other part along.
        const changes = getFilterChanges(
          key,
          value,
          part,
          parseTicketFilters(params).assignment ?? defaults.assignment,
        );
        if (skipAnalytics) return changes;
        // Analytics reports the conditions as they stand after the change, so a removed one is no
        // longer counted.
        const applied = getSelectedTicketFilters(applyParamChanges(params, changes));
        track().ticketsFilterApplied({
          concurrent_filters_count: applied.length,
          filters_action: isEmptyFilterValue(value) ? "removed" : "applied",
          filters_applied: applied,
          multi_select_filter: Array.isArray(value),
          path: pathname,
        });
        return changes;
      };
      writeParams(update, { push: !replace });
    },
    [writeParams, defaults, pathname],
  );

  return { ...state, setFilter };
}
