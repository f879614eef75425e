import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { licenseQuery } from "./licenses.get";
import { type LicenseChanges, licensesClient } from "./licenses.instance";

export const useUpdateLicense = createMutationHook({
  mutationFn: ({ licenseID, update }: { licenseID: number; update: LicenseChanges }) =>
    unwrap(licensesClient().update(String(licenseID), update)),
  onSuccess: (license, { licenseID }) => licenseQuery.set(String(licenseID), license),
});

export const useSendForwardingInstructions = createMutationHook({
  mutationFn: ({ licenseID, request }: { licenseID: number; request: { email: string } }) =>
    unwrap(licensesClient().sendForwardingInstructions(String(licenseID), request)),
});
