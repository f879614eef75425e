/*
 * Reads the greetings into a list of ids in the service's order, and hands each greeting to
 * `greetingQuery` to be cached by its id.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { greetingQuery } from "./greetings.get";
import { greetingsClient } from "./greetings.instance";
import { greetingsKeys } from "./greetings.keys";
import type { Greeting } from "./greetings.types";

async function fetchAllPages(): Promise<Greeting[]> {
  const greetings: Greeting[] = [];
  let pageId: string | undefined;
  do {
    const page = await unwrap(greetingsClient().list(pageId));
    greetings.push(...page.greetings);
    // An absent or empty id ends the loop; an empty page doesn't, as more may follow it.
    pageId = page.next_page_id;
  } while (pageId);
  return greetings;
}

export const greetingsQuery = createListQuery({
  key: greetingsKeys.list,
  fetch: fetchAllPages,
  getId: (greeting) => greeting.id,
  setEntity: greetingQuery.set,
  freshness: "minute",
});
