import { create } from "zustand";

interface ShoppingCountsStore {
  /** The number of customers, by shopping opportunity. */
  opportunityCounts: Record<string, number>;
  /** The number of buyers, by the analytics key of a shopping signal. */
  signalCustomerCounts: Record<string, number>;
  setOpportunityCounts: (counts: Record<string, number>) => void;
  setSignalCustomerCounts: (counts: Record<string, number>) => void;
}

/** The customers section keeps these current while it is open. Its own screens and the campaigns read them. */
export const useShoppingCountsStore = create<ShoppingCountsStore>((set) => ({
  opportunityCounts: {},
  signalCustomerCounts: {},
  setOpportunityCounts: (opportunityCounts) => set({ opportunityCounts }),
  setSignalCustomerCounts: (signalCustomerCounts) => set({ signalCustomerCounts }),
}));
