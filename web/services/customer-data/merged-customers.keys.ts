import { CDP_API } from "./cdp-api.constants";

/** Keys of merged customers: the data from all services in one record, as used by the customers section. */
export const mergedCustomersKeys = {
  /** The prefix of every list page's key. */
  lists: [CDP_API, "merged-customers", "lists"],
  counts: [CDP_API, "merged-customers", "counts"],
  getCustomer: (id: string | null) => [CDP_API, "merged-customers", "customer", id],
};
