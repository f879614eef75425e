import { unwrap } from "@/foundation/http/api-client";
import type { Attempt } from "@/foundation/http/create-once";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { greetingQuery } from "./greetings.get";
import { greetingsClient } from "./greetings.instance";
import { greetingsQuery } from "./greetings.list";
import type { Greeting, NewGreeting } from "./greetings.types";

const createOnService = createListedOnce(greetingsQuery, {
  create: (greeting: NewGreeting): Promise<{ id: number }> => unwrap(greetingsClient().create(greeting)),
  isRequested: (made, { name, group }) => made.name === name && made.group === group,
  async update({ id }, greeting) {
    await unwrap(greetingsClient().update(id, greeting));
    return { id };
  },
});

/** Returns the greeting as the service has stored it, or as it was sent when it can't be read back. */
export async function createGreeting(create: NewGreeting, attempt: Attempt): Promise<Greeting> {
  const { id } = await createOnService(create, attempt);
  const { result: stored } = await greetingsClient().get(id);
  // The greeting exists by now: reporting a failure would make the user create it twice.
  const greeting = stored ?? { ...create, id };
  greetingQuery.set(id, greeting);
  await greetingsQuery.addId(id);
  if (!stored) void greetingsQuery.invalidate();
  return greeting;
}
