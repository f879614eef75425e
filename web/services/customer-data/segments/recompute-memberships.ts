/*
 * Has the service judge one customer again, then hands the returned memberships to the merged
 * customers' side and, if a live record of the customer is held, to that record too.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { readCustomer, setCustomerData } from "../../agent-chat/customers/customers";
import { refreshMergedCustomerLists } from "../merged-customers";
import { getCachedMergedCustomer } from "../merged-customers.get";
import { applyRecomputedMemberships } from "../segment-memberships";
import { segmentsClient } from "./segments.instance";

/** Asks the service to judge a customer by the current rules of all segments. */
export const useRecomputeCustomerSegments = createMutationHook({
  mutationFn: (json: { customer_id: string }) => unwrap(segmentsClient().recomputeMemberships(json)),
  onSuccess({ segment_memberships }, { customer_id: id }) {
    const live = readCustomer(id);
    // The cached merged customer comes first, then the live one. With neither, a bare id still
    // gives the call a customer to work on.
    if (applyRecomputedMemberships(getCachedMergedCustomer(id) ?? live ?? { id }, segment_memberships)) {
      void refreshMergedCustomerLists({ isSaved: false });
    }
    if (live) setCustomerData({ id, segment_memberships });
  },
});
