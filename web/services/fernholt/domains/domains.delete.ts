import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { domainsClient } from "./domains.instance";

/** A domain takes a while to go: it leaves the list when a push says that it is gone. */
export const useDeleteDomain = createMutationHook({
  mutationFn: ({ domainID }: { domainID: string }) => unwrap(domainsClient().delete(domainID)),
});
