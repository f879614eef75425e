/*
 * Offers the providers' credential forms as a cached query and the creation of a credential as a
 * mutation. Both unwrap the client's result.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, createMutationHook } from "@/foundation/query/resource";
import { credentialsClient } from "./credentials.instance";
import type { CredentialBody, CredentialSpecification } from "./credentials.types";
import { specificationClient } from "./specification.instance";
import { WORKFLOWS_API } from "./workflows.keys";

/** The credential forms of all providers. */
export const credentialSpecificationsQuery = createEntityQuery<CredentialSpecification[], void>({
  // No parameter enters the key, so all callers share one entry.
  getKey: () => [WORKFLOWS_API, "specification", "credentials"],
  fetch: () => unwrap(specificationClient().credentials.list()),
  freshness: "fixed",
});

/** Resolves to the new credential's id. */
export const useCreateCredential = createMutationHook({
  hasSecret: true,
  // `body.data` holds what was filled into the provider's form, hence `hasSecret`.
  mutationFn: (body: CredentialBody) => unwrap(credentialsClient().create(body)),
});
