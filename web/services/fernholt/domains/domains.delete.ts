import { isNotFound } from "@/foundation/http/api-error";
import { createMutationHook } from "@/foundation/query/resource";
import { domainsClient } from "./domains.instance";
import { emailDomains } from "./domains.list";

/** Deleting a domain is asynchronous: it leaves the list when a push confirms the deletion. */
export const useDeleteDomain = createMutationHook({
  async mutationFn({ domainID }: { domainID: string }) {
    const { error } = await domainsClient().delete(domainID);
    if (isNotFound(error)) emailDomains.remove(domainID);
    else if (error) throw error;
  },
});
