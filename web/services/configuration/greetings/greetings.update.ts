import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { greetingQuery } from "./greetings.get";
import { greetingsClient } from "./greetings.instance";
import { greetingsQuery } from "./greetings.list";
import type { NewGreeting } from "./greetings.types";

/** Returns the greeting as the service has stored it, or as it was sent when it can't be read back. */
export const useUpdateGreeting = createMutationHook({
  async mutationFn({ greetingId, update }: { greetingId: number; update: Partial<NewGreeting> }) {
    await unwrap(greetingsClient().update(greetingId, update));
    const { result: stored, error } = await greetingsClient().get(greetingId);
    if (stored) return stored;
    // The change is made by now: a campaign that has started must not be reported as stopped.
    const cached = greetingQuery.read(greetingId);
    if (!cached) throw error;
    void greetingsQuery.invalidate();
    return { ...cached, ...update };
  },
  onSuccess: (greeting, { greetingId }) => greetingQuery.set(greetingId, greeting),
});
