import { useLayoutEffect, useRef } from "react";
import { NavigationType, useLocation, useNavigationType } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { type CustomersSectionStore, useCustomersSectionStore } from "../../customers-section-store";
import { isFilterParameter, parseTrafficFiltersUrl, serializeTrafficFilters } from "./traffic-filters-url";

/** A part of the store that is mirrored in the URL. */
interface UrlForm {
  isOwnKey: (key: string) => boolean;
  serialize: (store: CustomersSectionStore) => URLSearchParams;
  restore: (params: URLSearchParams, store: CustomersSectionStore) => void;
}

const FILTERS: UrlForm = {
  isOwnKey: isFilterParameter,
  serialize: ({ filters, operator }) => serializeTrafficFilters(filters, operator),
  restore(params, store) {
    const { filters, operator } = parseTrafficFiltersUrl(params);
    // A chip that only changes its value keeps its id, so that it doesn't remount.
    store.setFilters(
      filters.map((tile, at) => {
        const current = store.filters[at];
        return current?.value.filterType === tile.value.filterType ? { ...tile, id: current.id } : tile;
      }),
    );
    if (params.has("operator")) store.setOperator(operator);
  },
};

const COHORT_KEY = "opportunity";

const COHORTS: UrlForm = {
  isOwnKey: (key) => key === COHORT_KEY,
  serialize: ({ opportunityCohorts }) => new URLSearchParams(opportunityCohorts.map((id) => [COHORT_KEY, id])),
  restore: (params, store) => store.setOpportunityCohorts([...new Set(params.getAll(COHORT_KEY))].filter(Boolean)),
};

/**
 * The URL's parameters win on entry and on a step back or forward. At any other time the store wins: its changes are
 * written to the URL, and so are its values when a link has dropped them.
 */
function useTrafficUrlSyncState({ isOwnKey, serialize, restore }: UrlForm, enabled: boolean): void {
  const location = useLocation();
  const isPopNavigation = useNavigationType() === NavigationType.Pop;
  const writeParams = useSearchParamsWriter();
  const storeText = useCustomersSectionStore((store) => serialize(store).toString());
  const lastSynced = useRef<{ location: typeof location; text: string }>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: `storeText` only triggers it; an earlier effect may have changed the store since.
  useLayoutEffect(() => {
    function write(params: URLSearchParams): void {
      // Removed first, so that they follow the other parameters in the order of the chips.
      writeParams((current) => Object.fromEntries([...current.keys()].filter(isOwnKey).map((key) => [key, null])));
      writeParams(Object.fromEntries([...params.keys()].map((key) => [key, params.getAll(key)])));
    }
    const urlParams = new URLSearchParams(location.search);
    const isInUrl = [...urlParams.keys()].some(isOwnKey);
    const last = lastSynced.current;
    if (!enabled) {
      lastSynced.current = null;
      if (isInUrl) write(new URLSearchParams());
      return;
    }
    const isRestoring = isInUrl && (!last || (isPopNavigation && last.location !== location));
    if (isRestoring) restore(urlParams, useCustomersSectionStore.getState());
    const params = serialize(useCustomersSectionStore.getState());
    const text = params.toString();
    lastSynced.current = { location, text };
    if (!isRestoring && (isInUrl ? text !== last?.text : text !== "")) write(params);
  }, [storeText, location, isPopNavigation, enabled, isOwnKey, serialize, restore, writeParams]);
}

export const useTrafficFiltersUrlSync = (): void => useTrafficUrlSyncState(FILTERS, true);

export const useOpportunityCohortsUrlSync = (enabled: boolean): void => useTrafficUrlSyncState(COHORTS, enabled);
