/*
 * Deletes a greeting on the service and, once that has succeeded, takes its id out of the cached
 * list.
 */
import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { greetingsClient } from "./greetings.instance";
import { greetingsQuery } from "./greetings.list";

export const useDeleteGreeting = createMutationHook({
  mutationFn: (id: number) => unwrapDeletion(greetingsClient().delete(id)),
  onSuccess: (_, id) => greetingsQuery.removeId(id),
});
