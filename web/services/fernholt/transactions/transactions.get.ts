import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { AttachmentTransaction } from "../help-desk.types";
import { transactionsClient } from "./transactions.instance";
import { transactionKeys } from "./transactions.keys";

/** Nothing pushes changes to a transaction and another tab may add to it, so read it with `fetch`. */
export const transactionQuery = createEntityQuery<AttachmentTransaction>({
  getKey: transactionKeys.get,
  fetch: (id) => unwrap(transactionsClient().get(id)),
  freshness: "fixed",
});
