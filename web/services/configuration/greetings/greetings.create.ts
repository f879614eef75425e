import { unwrap } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { greetingQuery } from "./greetings.get";
import { greetingsClient } from "./greetings.instance";
import { greetingsQuery } from "./greetings.list";
import type { Greeting, NewGreeting } from "./greetings.types";

const createGreeting = createListedOnce(
  greetingsQuery,
  (greeting: NewGreeting) => unwrap(greetingsClient().create(greeting)),
  (made, { name, group }) => made.name === name && made.group === group,
);

/** Returns the greeting as the service has stored it, or as it was sent when it can't be read back. */
export const useCreateGreeting = createMutationHook({
  async mutationFn({ create }: { create: NewGreeting }): Promise<Greeting> {
    const { id } = await createGreeting(create);
    const { result: stored } = await greetingsClient().get(id);
    // The greeting exists by now: reporting a failure would make the user create it twice.
    const greeting = stored ?? { ...create, id };
    greetingQuery.set(id, greeting);
    await greetingsQuery.addId(id);
    if (!stored) void greetingsQuery.invalidate();
    return greeting;
  },
});
