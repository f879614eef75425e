import { create } from "zustand";
import type { VisitedPage } from "@/services/agent-chat/customer.types";

export const MAX_LAST_PAGES = 20;

export interface CustomerPages {
  /** Where the visit began. */
  startingPage: VisitedPage;
  /** The latest pages after it, in the order of the visit. */
  lastPages: VisitedPage[];
}

interface CustomerPagesStore {
  /** Changed in place, since copying it for every page view is too slow: select one entry, never the whole map. */
  pages: Record<string, CustomerPages>;
  setPages: (customerId: string, pages: CustomerPages) => void;
  setManyCustomersPages: (pages: Record<string, CustomerPages>) => void;
  addPage: (customerId: string, page: VisitedPage) => void;
  removePages: (customerId: string) => void;
  removeManyCustomersPages: (customerIds: string[]) => void;
  getPages: (customerId: string) => CustomerPages | undefined;
}

const keepLast = ({ startingPage, lastPages }: CustomerPages): CustomerPages => ({
  startingPage,
  lastPages: lastPages.slice(-MAX_LAST_PAGES),
});

/** What each visitor of the website has looked at. */
export const useCustomerPagesStore = create<CustomerPagesStore>((set, get) => ({
  pages: Object.create(null),
  setPages: (customerId, pages) => get().setManyCustomersPages({ [customerId]: pages }),
  setManyCustomersPages(entries) {
    const { pages } = get();
    for (const [customerId, entry] of Object.entries(entries)) pages[customerId] = keepLast(entry);
    set({ pages });
  },
  addPage(customerId, page) {
    const known = get().pages[customerId];
    get().setPages(
      customerId,
      known ? { ...known, lastPages: [...known.lastPages, page] } : { startingPage: page, lastPages: [] },
    );
  },
  removePages: (customerId) => get().removeManyCustomersPages([customerId]),
  removeManyCustomersPages(customerIds) {
    const { pages } = get();
    for (const customerId of customerIds) delete pages[customerId];
    set({ pages });
  },
  getPages: (customerId) => get().pages[customerId],
}));

export const customerPagesStore = useCustomerPagesStore;
