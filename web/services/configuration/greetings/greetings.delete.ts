import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { createMutationHook } from "@/foundation/query/resource";
import { greetingsClient } from "./greetings.instance";
import { greetingsQuery } from "./greetings.list";

export const useDeleteGreeting = createMutationHook({
  async mutationFn(id: number) {
    const { error } = await greetingsClient().delete(id);
    // A colleague, or an attempt whose response was lost, may have deleted it already.
    if (error && !(isApiError(error) && error.status === HttpStatus.NotFound)) throw error;
  },
  onSuccess: (_, id) => greetingsQuery.removeId(id),
});
