import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { greetingQuery } from "./greetings.get";
import { greetingsClient } from "./greetings.instance";
import { greetingsQuery } from "./greetings.list";
import type { Greeting, NewGreeting } from "./greetings.types";

/** Returns the greeting as the service has stored it, or as it was sent when it can't be read back. */
export const useCreateGreeting = createMutationHook({
  async mutationFn({ create }: { create: NewGreeting }): Promise<Greeting> {
    const { id } = await unwrap(greetingsClient().create(create));
    const { result: stored } = await greetingsClient().get(id);
    // The greeting exists by now: reporting a failure would make the user create it twice.
    const greeting = stored ?? { ...create, id };
    greetingQuery.set(id, greeting);
    await greetingsQuery.addId(id);
    if (!stored) void greetingsQuery.invalidate();
    return greeting;
  },
});
