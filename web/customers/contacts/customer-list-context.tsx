/*
 * Combines the URL, the segment and the filter tiles into one request for customers and shares the
 * outcome through context. Query and sort live in the URL: setters write there, and the new values
 * come back through the hooks on the next render. A segment whose definition is still unknown
 * holds the request back, and the state of the definitions then stands in for that of the list.
 * The loaded customers also go to useCurrentCustomer, which determines whose details are open.
 */
import { createContext, type ReactNode, useContext, useEffect } from "react";
import { useParams, useSearchParams } from "react-router";
import { readReferringLocation } from "@/foundation/paths/customer-paths";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { track } from "@/services/analytics/analytics.instance";
import { getContactSegmentFilters, useContactSegments } from "../segments/contact-segments";
import type { ContactSegment } from "../segments/customer-segment";
import { type ContactsSort, DEFAULT_CONTACTS_SORT, useContactsSortSync } from "./contacts-sort";
import { toFilterGroups } from "./filters/filter-tiles";
import { useFilterTiles } from "./filters/use-filter-tiles";
import { type CurrentCustomerCallbacks, useCurrentCustomer } from "./use-current-customer";
import { useCustomerPages } from "./use-customer-pages";

/** Reports where the agent came from and takes that out of the URL, so that a reload doesn't report it again. */
function useConsumeReferringLocation(): void {
  const location = readReferringLocation(useSearchParams()[0]);
  const write = useSearchParamsWriter();
  useEffect(() => {
    // Once `ref` has been removed the hook renders again without a location, and the effect ends
    // here.
    if (!location) return;
    track().customerListOpened({ referring_location: location });
    write({ ref: null });
  }, [location, write]);
}

function useCustomerListState(segment: ContactSegment, callbacks: CurrentCustomerCallbacks) {
  const write = useSearchParamsWriter();
  // A query of spaces alone becomes undefined and lists the same customers as no query.
  const searchQuery = useSearchParams()[0].get("query")?.trim() || undefined;
  const sort = useContactsSortSync() ?? DEFAULT_CONTACTS_SORT;
  const [dropdownFilterTiles, setDropdownFilterTiles] = useFilterTiles();
  useConsumeReferringLocation();

  const definitions = useContactSegments();
  const segmentFilters = getContactSegmentFilters(segment);
  // A custom segment's URL shows as the first segment until the definitions have loaded.
  const needsDefinitions = useParams().view !== segment.id || !segmentFilters;
  // A failure counts as lacking too, since the segment can't be identified without its
  // definitions.
  const lacksDefinitions = needsDefinitions && (definitions.isPending || definitions.isError);
  // True only when the definitions have loaded and still give no filters: the segment doesn't
  // exist, as opposed to not being known yet.
  const segmentDefinitionMissing = !segmentFilters && !lacksDefinitions;

  const filters = [...(segmentFilters ?? []), ...toFilterGroups(dropdownFilterTiles)];
  const { first, ...pages } = useCustomerPages(
    { filters, query: searchQuery, sort: { [sort.sortBy]: sort.sortOrder } },
    !lacksDefinitions && !segmentDefinitionMissing,
  );
  // While the definitions hold the list up, their error and `refetch` are the ones passed on, so a
  // retry reloads what actually failed.
  const source = lacksDefinitions ? { ...definitions, isFetching: definitions.isPending } : first;
  // No request is sent for a missing segment, so its total is set to 0; undefined would look like
  // loading that never ends.
  const total = segmentDefinitionMissing ? 0 : pages.total;
  // The rows of the previous search stay until the new ones arrive, but its empty state doesn't.
  const isLoaded = total !== undefined && !(first.isPlaceholderData && total === 0 && !segmentDefinitionMissing);
  // If a search that found 0 customers is followed by one for "theo", the 0 is placeholder data:
  // the list is neither loaded nor settled until the answer arrives. An error settles it as well.
  const isListSettled = (isLoaded || source.isError) && !source.isFetching;

  // Needs to know whether the list is settled, because a customer's absence from rows that are
  // still loading proves nothing.
  const current = useCurrentCustomer({
    ...callbacks,
    customers: pages.customers,
    isListSettled,
    activeSegmentId: segment.id,
  });

  return {
    ...pages,
    segment,
    segmentFilters,
    segmentDefinitionMissing,
    total,
    isFetching: source.isFetching,
    /** Unlike `isFetching`, false while the same list is only refreshed. */
    isReplacing: source.isFetching && (!isLoaded || first.isPlaceholderData),
    /** For `ListState`. */
    request: {
      data: isLoaded ? total : undefined,
      isError: source.isError,
      isFetching: source.isFetching,
      refetch: source.refetch,
    },
    searchQuery,
    setSearchQuery: (query: string | undefined) => write({ query }),
    dropdownFilterTiles,
    setDropdownFilterTiles,
    clearFilters: () => setDropdownFilterTiles(() => []),
    sort,
    // The fields of a sort are named like its URL parameters, so it can be written as it is.
    setSort: (next: ContactsSort) => write(next),
    currentCustomer: current.currentCustomer,
    isCustomerResolving: current.isResolving,
    retryCurrentCustomer: current.retry,
  };
}

/**
 * The null default is what lets useCustomerList detect a missing provider.
 */
const CustomerListContext = createContext<ReturnType<typeof useCustomerListState> | null>(null);

interface CustomerListContextProviderProps extends CurrentCustomerCallbacks {
  segment: ContactSegment;
  children: ReactNode;
}

/** The state of one segment's contacts list. Key it by the segment. */
export function CustomerListContextProvider({ segment, children, ...callbacks }: CustomerListContextProviderProps) {
  // The state hook runs in this component, and `children` is passed through unchanged, so a new
  // list state re-renders the context's readers and not the whole tree below.
  return <CustomerListContext value={useCustomerListState(segment, callbacks)}>{children}</CustomerListContext>;
}

/**
 * Throws outside the provider, which spares callers a null check.
 */
export function useCustomerList() {
  const list = useContext(CustomerListContext);
  if (!list) throw new Error("useCustomerList must be used within a CustomerListContextProvider");
  return list;
}
