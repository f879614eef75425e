import { createContext, type ReactNode, useContext, useEffect, useMemo } from "react";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { ecommerceStatusQuery } from "@/services/store-orders/use-sales-tracking";
import { useCustomersSectionStore } from "../customers-section-store";
import type { RealTimeSegment } from "../segments/customer-segment";
import { createFieldColumn, getCatalogueColumns } from "./columns/traffic-columns";
import { type FiltersOperator, getSegmentFilters, type TrafficFilter } from "./filters/traffic-filter";
import { useHaveVisitorsArrived } from "./live/use-have-visitors-arrived";
import { useFilteredTrafficCustomers } from "./use-filtered-traffic-customers";

function useTrafficData(filters: TrafficFilter[], filtersOperator: FiltersOperator, segment: RealTimeSegment) {
  const { data: ecommerce, isLoading: isLoadingEcommerce } = ecommerceStatusQuery.useQuery();
  const isEcommerceEnabled = ecommerce?.enabled ?? false;
  const { data: definitions } = customerPropertyDefinitionsQuery.useQuery();
  const columns = useMemo(
    () => [...getCatalogueColumns(isEcommerceEnabled), ...(definitions ?? []).map(createFieldColumn)],
    [isEcommerceEnabled, definitions],
  );
  const segmentFilters = useMemo(() => getSegmentFilters(segment), [segment]);
  const { filteredCustomers, hasCustomers } = useFilteredTrafficCustomers({
    segmentFilters,
    filters,
    operator: filtersOperator,
  });
  const isLoading = !useHaveVisitorsArrived() && !hasCustomers;

  return useMemo(
    () => ({
      columns,
      /** The ids of the customers who pass the filters, in the order of the cache. */
      filteredCustomersData: filteredCustomers,
      hasCustomers,
      isLoading,
      isLoadingEcommerce,
      hasActiveFilters: segmentFilters.length + filters.length > 0,
      filters,
      filtersOperator,
    }),
    [columns, filteredCustomers, hasCustomers, isLoading, isLoadingEcommerce, segmentFilters, filters, filtersOperator],
  );
}

type TrafficData = ReturnType<typeof useTrafficData>;

const TrafficDataContext = createContext<TrafficData | null>(null);

interface TrafficDataProviderProps {
  /** The agent's own filters. */
  filters: TrafficFilter[];
  filtersOperator: FiltersOperator;
  activeSegment: RealTimeSegment;
  children: ReactNode;
}

export function TrafficDataProvider({ filters, filtersOperator, activeSegment, children }: TrafficDataProviderProps) {
  const data = useTrafficData(filters, filtersOperator, activeSegment);
  useEffect(() => useCustomersSectionStore.getState().setHasCustomers(data.hasCustomers), [data.hasCustomers]);
  return <TrafficDataContext value={data}>{children}</TrafficDataContext>;
}

export function useTrafficDataContext(): TrafficData {
  const data = useContext(TrafficDataContext);
  if (!data) throw new Error("useTrafficDataContext must be used within a TrafficDataProvider");
  return data;
}
