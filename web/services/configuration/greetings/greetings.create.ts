import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { greetingQuery } from "./greetings.get";
import { greetingsClient } from "./greetings.instance";
import { greetingsQuery } from "./greetings.list";
import type { NewGreeting } from "./greetings.types";

/** Returns the greeting as the service has stored it. */
export const useCreateGreeting = createMutationHook({
  async mutationFn({ create }: { create: NewGreeting }) {
    const { id } = await unwrap(greetingsClient().create(create));
    return unwrap(greetingsClient().get(id));
  },
  async onSuccess(greeting) {
    greetingQuery.set(greeting.id, greeting);
    await greetingsQuery.addId(greeting.id);
  },
});
