import { unwrap } from "@/foundation/http/api-client";
import { isApiError } from "@/foundation/http/api-error";
import { createMutationHook } from "@/foundation/query/resource";
import { greetingQuery } from "./greetings.get";
import { greetingsClient } from "./greetings.instance";
import { greetingsQuery } from "./greetings.list";
import type { Greeting, NewGreeting } from "./greetings.types";

/** Creations that failed without a clear refusal, by request body, with the ids of the greetings that existed before. */
const unconfirmed = new Map<string, readonly number[]>();

async function findCreated({ name, group }: NewGreeting, earlierIds: readonly number[]): Promise<number | undefined> {
  return (await greetingsQuery.fetch()).find((id) => {
    const greeting = greetingQuery.read(id);
    return !earlierIds.includes(id) && greeting?.name === name && greeting.group === group;
  });
}

/** A request whose response was lost may have been carried out, so the list is checked after it and before a retry. */
async function createOnce(create: NewGreeting): Promise<number> {
  const key = JSON.stringify(create);
  const idsBeforeFailure = unconfirmed.get(key);
  const existingId = idsBeforeFailure && (await findCreated(create, idsBeforeFailure));
  unconfirmed.delete(key);
  if (existingId !== undefined) return existingId;

  const earlierIds = greetingsQuery.read();
  try {
    return (await unwrap(greetingsClient().create(create))).id;
  } catch (error) {
    const isRefused = isApiError(error) && error.type === "http" && error.status < 500;
    if (isRefused || !earlierIds) throw error;
    const id = await findCreated(create, earlierIds).catch(() => undefined);
    if (id !== undefined) return id;
    unconfirmed.set(key, earlierIds);
    throw error;
  }
}

/** Returns the greeting as the service has stored it, or as it was sent when it can't be read back. */
export const useCreateGreeting = createMutationHook({
  async mutationFn({ create }: { create: NewGreeting }): Promise<Greeting> {
    const id = await createOnce(create);
    const { result: stored } = await greetingsClient().get(id);
    // The greeting exists by now: reporting a failure would make the user create it twice.
    const greeting = stored ?? { ...create, id };
    greetingQuery.set(id, greeting);
    await greetingsQuery.addId(id);
    if (!stored) void greetingsQuery.invalidate();
    return greeting;
  },
});
