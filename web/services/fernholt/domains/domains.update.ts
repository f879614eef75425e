/*
 * Creates and verifies e-mail domains, and caches the domain that the service returns.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { domainsClient } from "./domains.instance";
import { emailDomains } from "./domains.list";

const createDomain = createListedOnce(emailDomains.list, {
  create: (fields: { name: string }) => unwrap(domainsClient().create(fields)),
  // The name alone decides, compared exactly.
  isRequested: (made, { name }) => made.name === name,
  update: ({ ID }) => unwrapDeletion(domainsClient().delete(ID)),
});

/** Fails with 422 and `DomainOwnershipDetails` until the domain's ownership is proven. */
export const useCreateDomain = createMutationHook({
  mutationFn: createDomain,
  onSuccess: emailDomains.add,
});

export const useVerifyDomain = createMutationHook({
  mutationFn: ({ domainID }: { domainID: string }) => unwrap(domainsClient().verify(domainID)),
  // Replaces the record and leaves the list of IDs alone, whereas `add`, used after creation,
  // changes both. The new status is visible without another fetch.
  onSuccess: (domain) => emailDomains.set(domain.ID, domain),
});
