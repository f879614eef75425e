import { createContext, useContext, useMemo, useState } from "react";
import { useLocation } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { useSalesTracking } from "@/services/store-orders/use-sales-tracking";
import { type ArchiveRouteConfig, useArchiveRouteConfig } from "../archive-section";
import {
  ARCHIVE_FILTER_KEYS,
  type ArchiveFilterEntry,
  type ArchiveFilterKey,
  type ArchiveFilters,
  type ArchiveFilterValues,
  DEFAULT_ARCHIVE_FILTERS,
  type FilterOperator,
  UNSET,
} from "./archive-filters";
import {
  ArchiveParam,
  archiveFiltersToQuery,
  areArchiveQueriesEqual,
  pickFilterParams,
  readArchiveFiltersFromUrl,
  toFilterParamChanges,
} from "./archive-filters-url";

/** Under a saved view it says that the URL's filters replace the view's, even when there are none. */
const VIEW_ID_PARAM = "viewId";

const NOT_OFFERED = { ...UNSET, hidden: true };

function applyVisibility(
  filters: ArchiveFilters,
  { key: section, customView }: Pick<ArchiveRouteConfig, "key" | "customView">,
  tracksSales: boolean,
): ArchiveFilters {
  // A view that was saved in "Sold" opens in the plain archive, and must still find the same chats.
  const offersOrderTiming =
    section === "sold" || new URLSearchParams(customView?.filters).has(ArchiveParam.ORDER_TIMING);
  return {
    ...filters,
    saleStatus: section === "sold" ? NOT_OFFERED : { ...filters.saleStatus, hidden: !tracksSales },
    orderTiming: offersOrderTiming && tracksSales ? filters.orderTiming : NOT_OFFERED,
    aiResolutionStatus: section === "solved" ? NOT_OFFERED : filters.aiResolutionStatus,
  };
}

interface State {
  /** What the filters were last compared with: the URL's filter parameters or the saved view's. */
  source: string;
  locationKey: string;
  filters: ArchiveFilters;
  /** The queries that were written and that the router hasn't shown yet, oldest first. */
  unconfirmed: string[];
}

const read = (query: string) => readArchiveFiltersFromUrl(new URLSearchParams(query));

/** The echo of an edit keeps the state, which knows more than the URL: chips and operators that have no value yet. */
function followSource(state: State, source: string, locationKey: string): State {
  const echo = state.unconfirmed.findLastIndex((query) => areArchiveQueriesEqual(query, source));
  if (echo !== -1) return { ...state, source, locationKey, unconfirmed: state.unconfirmed.slice(echo + 1) };
  const isUnchanged = state.unconfirmed.length === 0 && areArchiveQueriesEqual(state.source, source);
  return { source, locationKey, filters: isUnchanged ? state.filters : read(source), unconfirmed: [] };
}

/** The archive's filters, read from the URL or the open saved view. Every edit is written to the URL. */
export function useArchiveFiltersState() {
  const { key: section, customView } = useArchiveRouteConfig();
  const { search, key: locationKey } = useLocation();
  const write = useSearchParamsWriter();
  const { hasSalesTracking, isLoading: isTrackingUnknown } = useSalesTracking();
  const showsView = customView !== undefined && !new URLSearchParams(search).has(VIEW_ID_PARAM);
  const source = pickFilterParams(showsView ? customView.filters : search);

  const [stored, setState] = useState((): State => ({ source, locationKey, filters: read(source), unconfirmed: [] }));
  const isBehind = stored.source !== source || stored.locationKey !== locationKey;
  const state = isBehind ? followSource(stored, source, locationKey) : stored;
  if (isBehind) setState(state);

  // An order timing from the URL holds until sales are known to be untracked.
  const tracksSales = hasSalesTracking || isTrackingUnknown;
  const filters = useMemo(
    () => applyVisibility(state.filters, { key: section, customView }, tracksSales),
    [state.filters, section, customView, tracksSales],
  );

  function commit(next: ArchiveFilters): void {
    const query = archiveFiltersToQuery(next);
    const isNew = !areArchiveQueriesEqual(query, state.unconfirmed.at(-1) ?? source);
    setState({ ...state, filters: next, unconfirmed: isNew ? [...state.unconfirmed, query] : state.unconfirmed });
    if (isNew) write({ ...toFilterParamChanges(query), [VIEW_ID_PARAM]: customView?.id });
  }

  const change = (key: ArchiveFilterKey, entry: Partial<ArchiveFilterEntry>, base = filters) =>
    commit({ ...base, [key]: { ...base[key], ...entry, loadedFromUrl: false } });
  const addFilter = (key: ArchiveFilterKey) => change(key, { isSelected: true });
  const removeFilter = (key: ArchiveFilterKey) => change(key, { ...UNSET, filterOperator: undefined });

  return {
    filters,
    /** The keys of the filters that have a chip. */
    activeFilters: ARCHIVE_FILTER_KEYS.filter((key) => filters[key].isSelected),
    /** Whether the URL has caught up with the last edit. */
    isInUrl: state.unconfirmed.length === 0,
    /** Whether the filters differ from those of the open saved view. */
    differFromView:
      customView !== undefined &&
      !areArchiveQueriesEqual(
        archiveFiltersToQuery(filters),
        archiveFiltersToQuery(applyVisibility(read(customView.filters), { key: section, customView }, tracksSales)),
      ),
    addFilter,
    removeFilter,
    toggleFilter: (key: ArchiveFilterKey) => (filters[key].isSelected ? removeFilter(key) : addFilter(key)),
    updateFilter<Key extends ArchiveFilterKey>(key: Key, value: ArchiveFilterValues[Key] | null) {
      const base = key === "date" ? { ...filters, dateTimeRange: DEFAULT_ARCHIVE_FILTERS.dateTimeRange } : filters;
      change(key, { value, isSelected: filters[key].isSelected || value !== null }, base);
    },
    updateFilterOperator: (key: ArchiveFilterKey, filterOperator: FilterOperator) => change(key, { filterOperator }),
    clearFilters: () => commit(DEFAULT_ARCHIVE_FILTERS),
    /** Goes back to the filters of the open saved view. */
    showView: () => write({ ...toFilterParamChanges(""), [VIEW_ID_PARAM]: null }),
  };
}

export const ArchiveFiltersContext = createContext<ReturnType<typeof useArchiveFiltersState> | null>(null);

export function useArchiveFilters() {
  const value = useContext(ArchiveFiltersContext);
  if (!value) throw new Error("Archive filters can only be used inside the archive.");
  return value;
}
