import type { QueryKey } from "@tanstack/react-query";
import { CDP_API } from "./cdp-api.constants";
import type { MergedCustomerCountArgs, MergedCustomerListArgs } from "./merged-customers.types";

const lists = [CDP_API, "merged-customers", "lists"];
const counts = [CDP_API, "merged-customers", "counts"];

/** Keys of merged customers: the data from all services in one record, as used by the customers section. */
export const mergedCustomersKeys = {
  /** The prefix of every list page's key. */
  lists,
  getList: (args: MergedCustomerListArgs): QueryKey => [...lists, args],
  counts,
  getCount: (args: MergedCustomerCountArgs): QueryKey => [...counts, args],
  getCustomer: (id: string | null) => [CDP_API, "merged-customers", "customer", id],
  /** Holds a list of `SegmentDefinition`. */
  segmentDefinitions: [CDP_API, "segments", "definitions"] as QueryKey,
};
