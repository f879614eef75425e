import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook } from "@/foundation/query/resource";
import { propertiesClient } from "./properties.instance";
import { invalidateLicenseProperties } from "./properties.list-license";
import type { LicensePropertiesUpdate } from "./properties.types";

interface Variables {
  update: LicensePropertiesUpdate;
}

const mutation = {
  mutationFn: ({ update }: Variables) => unwrap(propertiesClient().updateLicense(update)),
  onSuccess: (_: unknown, { update }: Variables) => invalidateLicenseProperties(Object.keys(update.properties)),
};

export const useUpdateLicenseProperties = createMutationHook(mutation);

/** Updates workspace settings from outside a component. */
export const updateLicenseProperties = (variables: Variables) =>
  queryClient().getMutationCache().build(queryClient(), mutation).execute(variables);
