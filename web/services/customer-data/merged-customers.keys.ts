import { CDP_API } from "./cdp-api.constants";

/** Customers as the customers section knows them: what all services tell of them, merged into one record. */
export const mergedCustomersKeys = {
  /** Begins the key of every page of every list. */
  lists: [CDP_API, "merged-customers", "lists"],
  counts: [CDP_API, "merged-customers", "counts"],
  getCustomer: (id: string | null) => [CDP_API, "merged-customers", "customer", id],
};
