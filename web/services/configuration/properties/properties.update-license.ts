import { mapValues } from "es-toolkit";
import { pickChanges } from "@/foundation/changes/apply-changes";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook } from "@/foundation/query/resource";
import { propertiesClient } from "./properties.instance";
import { invalidateLicenseProperties } from "./properties.list-license";
import type { LicensePropertiesUpdate, Properties } from "./properties.types";

interface Variables {
  update: LicensePropertiesUpdate;
  opened?: Properties;
}

const mutation = {
  mutationFn({ update, opened = {} }: Variables) {
    const properties = mapValues(update.properties, (edited, namespace) =>
      pickChanges(opened[namespace] ?? {}, edited),
    );
    return unwrap(propertiesClient().updateLicense({ properties }));
  },
  onSuccess: (_: unknown, { update }: Variables) => invalidateLicenseProperties(Object.keys(update.properties)),
};

export const useUpdateLicenseProperties = createMutationHook(mutation);

/** Updates workspace settings from outside a component. */
export const updateLicenseProperties = (variables: Variables) =>
  queryClient().getMutationCache().build(queryClient(), mutation).execute(variables);
