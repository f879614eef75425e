import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { greetingQuery } from "./greetings.get";
import { greetingsClient } from "./greetings.instance";
import type { NewGreeting } from "./greetings.types";

/** Returns the greeting as the service has stored it. */
export const useUpdateGreeting = createMutationHook({
  async mutationFn({ greetingId, update }: { greetingId: number; update: Partial<NewGreeting> }) {
    await unwrap(greetingsClient().update(greetingId, update));
    return unwrap(greetingsClient().get(greetingId));
  },
  onSuccess: (greeting, { greetingId }) => greetingQuery.set(greetingId, greeting),
});
