/*
 * Gathers what the live customer list needs and hands it down through two contexts, one for the
 * rows and columns and one for the opportunity figures. The active segment, the agent's filters
 * and the selected cohorts narrow the customers together. Detection runs first, since its result
 * turns the cohorts into candidate ids; the filtered data comes next, and its loading state then
 * feeds the figures.
 */
import { createContext, type ReactNode, useContext, useEffect, useMemo } from "react";
import { useCustomersWithShoppingSignals } from "@/campaigns/opportunities/use-customers-with-shopping-signals";
import { useListedFields } from "@/services/customer-data/fields/use-customer-field-category";
import { useCustomerEmailHidden } from "@/services/customer-data/hidden-contact-data";
import { ecommerceStatusQuery } from "@/services/store-orders/use-sales-tracking";
import { useCustomersSectionStore } from "../customers-section-store";
import { OpportunityFiguresContext } from "../opportunities/opportunity-figures-context";
import type { RealTimeSegment } from "../segments/customer-segment";
import { createFieldColumn, getCatalogueColumns } from "./columns/traffic-columns";
import { type FiltersOperator, getSegmentFilters, type TrafficFilter } from "./filters/traffic-filter";
import { useHasVisitors } from "./live/use-has-visitors";
import { useFilteredTrafficCustomers } from "./use-filtered-traffic-customers";
import { hasOpportunities, useSelectedCohorts, useTrafficOpportunities } from "./use-traffic-opportunities";

/**
 * `candidates` limits the customers to a set of ids. Undefined means no such limit, whereas an
 * empty set is a limit that nobody meets.
 */
function useTrafficData(
  hasVisitors: boolean | undefined,
  filters: TrafficFilter[],
  filtersOperator: FiltersOperator,
  segment: RealTimeSegment,
  candidates?: ReadonlySet<string>,
) {
  const { data: ecommerce, isLoading: isLoadingEcommerce } = ecommerceStatusQuery.useQuery();
  // False until the query has answered, so columns that depend on a store can still change after
  // loading. That is why isLoadingEcommerce is passed on as well.
  const hasStore = ecommerce?.enabled ?? false;
  const isEmailHidden = useCustomerEmailHidden();
  const definitions = useListedFields();
  // The catalogue columns come first, then one for each listed field. While the definitions are
  // undefined, only the catalogue columns are there.
  const columns = useMemo(
    () => [...getCatalogueColumns({ hasStore, isEmailHidden }), ...(definitions ?? []).map(createFieldColumn)],
    [hasStore, isEmailHidden, definitions],
  );
  const segmentFilters = useMemo(() => getSegmentFilters(segment), [segment]);
  const { filteredCustomers, hasCustomers } = useFilteredTrafficCustomers({
    segmentFilters,
    filters,
    operator: filtersOperator,
    candidates,
  });
  // The rows follow the list a frame later.
  const isLoading = hasVisitors !== false && !hasCustomers;
  // Tests for undefined, not for size: cohorts without any customers still count as a filter that
  // the agent can clear.
  const hasOwnFilters = filters.length > 0 || candidates !== undefined;
  const hasActiveFilters = segmentFilters.length > 0 || hasOwnFilters;

  // The same object is kept until one of its values changes, so consumers of the context don't
  // render again each time the provider does.
  return useMemo(
    () => ({
      columns,
      /** The ids of the customers who pass the filters, in the order of the cache. */
      filteredCustomersData: filteredCustomers,
      hasCustomers,
      isLoading,
      isLoadingEcommerce,
      hasActiveFilters,
      /** Besides those of the segment. */
      hasOwnFilters,
      filters,
      filtersOperator,
    }),
    [
      columns,
      filteredCustomers,
      hasCustomers,
      isLoading,
      isLoadingEcommerce,
      hasActiveFilters,
      hasOwnFilters,
      filters,
      filtersOperator,
    ],
  );
}

type TrafficData = ReturnType<typeof useTrafficData>;

/**
 * Null marks a missing provider, which useTrafficDataContext turns into an error.
 */
const TrafficDataContext = createContext<TrafficData | null>(null);

interface TrafficDataProviderProps {
  /** The agent's own filters. */
  filters: TrafficFilter[];
  filtersOperator: FiltersOperator;
  activeSegment: RealTimeSegment;
  children: ReactNode;
}

export function TrafficDataProvider({ filters, filtersOperator, activeSegment, children }: TrafficDataProviderProps) {
  // Undefined as long as the answer isn't known. Both undefined and true count as loading while
  // the list has no customers; only false lets an empty list show as empty.
  const hasVisitors = useHasVisitors();
  // Enabled on their arrival, so that the first detection isn't a second late.
  const detection = useCustomersWithShoppingSignals({
    enabled: hasVisitors === true && hasOpportunities(activeSegment),
  });
  const cohorts = useSelectedCohorts(activeSegment);
  const hasCohorts = cohorts.length > 0;
  // The union of the selected cohorts: the set keeps a customer who is in two of them once. No
  // selection gives undefined, not an empty set, which would hide everyone.
  const candidates = useMemo(
    () => (hasCohorts ? new Set(cohorts.flatMap((id) => [...detection.getCustomersByOpportunity(id)])) : undefined),
    [hasCohorts, cohorts, detection],
  );
  const data = useTrafficData(hasVisitors, filters, filtersOperator, activeSegment, candidates);
  const isLoading = data.isLoading || data.isLoadingEcommerce;
  const figures = useTrafficOpportunities(detection, { filters, filtersOperator, hasCohorts, isLoading });
  // Copied to the store for readers outside this provider. It runs as an effect because a store
  // must not be written to during rendering.
  useEffect(() => useCustomersSectionStore.getState().setHasCustomers(data.hasCustomers), [data.hasCustomers]);
  return (
    <TrafficDataContext value={data}>
      <OpportunityFiguresContext value={figures}>{children}</OpportunityFiguresContext>
    </TrafficDataContext>
  );
}

export function useTrafficDataContext(): TrafficData {
  const data = useContext(TrafficDataContext);
  if (!data) throw new Error("useTrafficDataContext must be used within a TrafficDataProvider");
  return data;
}
