import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { accountsClient } from "./accounts.instance";
import { accountsKeys } from "./accounts.keys";
import type { ExternalIdentity } from "./accounts.types";

/** An account's third-party sign-ins. The desktop application links one in the system browser, hence the focus. */
export const externalIdentitiesQuery = createEntityQuery<ExternalIdentity[]>({
  getKey: accountsKeys.externalIdentities,
  fetch: (id) => unwrap(accountsClient().getExternalIdentities(id)),
  freshness: { staleTime: 0, refetchOnWindowFocus: "always" },
});
