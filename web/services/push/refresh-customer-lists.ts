import { throttle } from "es-toolkit";
import { refreshMergedCustomerLists } from "../customer-data/merged-customers";

/** Customers of a busy website change all the time, and each refresh is a request while their lists are on screen. */
export const refreshCustomerListsSoon = throttle(() => void refreshMergedCustomerLists(), 2000, {
  edges: ["trailing"],
});
