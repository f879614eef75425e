import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { groupsClient } from "./groups.instance";
import { removeGroup } from "./groups.list";

export const useDeleteGroup = createMutationHook({
  mutationFn: (group: { id: number }) => unwrapDeletion(groupsClient().delete(group)),
  onSuccess: (_, { id }) => removeGroup(String(id)),
});
