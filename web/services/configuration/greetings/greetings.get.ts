/*
 * Caches single greetings by id. The list query fills these entries too, so a listed greeting can
 * be read from here.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { greetingsClient } from "./greetings.instance";
import { greetingsKeys } from "./greetings.keys";
import type { Greeting } from "./greetings.types";

export const greetingQuery = createEntityQuery<Greeting, number>({
  getKey: greetingsKeys.get,
  fetch: (id) => unwrap(greetingsClient().get(id)),
  freshness: "listed",
});
