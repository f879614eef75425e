import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { domainsClient } from "./domains.instance";

/** Deleting a domain is asynchronous: it leaves the list when a push confirms the deletion. */
export const useDeleteDomain = createMutationHook({
  mutationFn: ({ domainID }: { domainID: string }) => unwrap(domainsClient().delete(domainID)),
});
