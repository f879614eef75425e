import { create } from "zustand";
import type { SortConfig } from "@/design-system/table/table.types";
import type { RealTimeSegmentId } from "./segments/customer-segment";
import { FiltersOperator, type TrafficFilterTile } from "./traffic/filters/traffic-filter";

interface CustomersSectionState {
  realTimeSegmentCounts: Partial<Record<RealTimeSegmentId, number>>;
  /** The agent's own filters, in the order of their chips. None is empty. */
  filters: TrafficFilterTile[];
  operator: FiltersOperator;
  hasCustomers: boolean;
  hasBuyers: boolean;
  realTimeSort: SortConfig | null;
  /** The ids of the opportunities that are selected in the opportunities panel. */
  opportunityCohorts: string[];
  selectedSegmentId: RealTimeSegmentId | null;
}

type Setters<State> = { [Key in keyof State & string as `set${Capitalize<Key>}`]: (value: State[Key]) => void };

export type CustomersSectionStore = CustomersSectionState & Setters<CustomersSectionState>;

/** What the screens of the customers section share. It outlives them, so that the agent finds a list as they left it. */
export const useCustomersSectionStore = create<CustomersSectionStore>((set) => ({
  realTimeSegmentCounts: {},
  filters: [],
  operator: FiltersOperator.And,
  hasCustomers: false,
  hasBuyers: false,
  realTimeSort: null,
  opportunityCohorts: [],
  selectedSegmentId: null,
  setRealTimeSegmentCounts: (realTimeSegmentCounts) => set({ realTimeSegmentCounts }),
  setFilters: (filters) => set({ filters }),
  setOperator: (operator) => set({ operator }),
  setHasCustomers: (hasCustomers) => set({ hasCustomers }),
  setHasBuyers: (hasBuyers) => set({ hasBuyers }),
  setRealTimeSort: (realTimeSort) => set({ realTimeSort }),
  setOpportunityCohorts: (opportunityCohorts) => set({ opportunityCohorts }),
  setSelectedSegmentId: (selectedSegmentId) => set({ selectedSegmentId }),
}));
