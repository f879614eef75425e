import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { propertiesClient } from "./properties.instance";
import { invalidateGroupProperties } from "./properties.list-groups";
import type { GroupPropertiesUpdate } from "./properties.types";

export const useUpdateGroupProperties = createMutationHook({
  mutationFn: (update: GroupPropertiesUpdate) => unwrap(propertiesClient().updateGroup(update)),
  onSuccess: (_, { group_id, properties }) => invalidateGroupProperties([group_id], Object.keys(properties)),
});
