/*
 * Loads the connected pages as a list and serves single pages from it. The two queries refer to
 * each other: the list stores each page through the entity query, and the entity query loads the
 * list when a page is wanted.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, createListQuery } from "@/foundation/query/resource";
import { connectedFanpagesKeys } from "./connected-fanpages.keys";
import { messengerClient } from "./messenger.instance";
import type { ConnectedFanpage } from "./messenger.types";

/** The service has no request for one page, so it comes with the list. */
async function fetchPage(id: string): Promise<ConnectedFanpage> {
  // Must finish before the read below, which finds only what the list has stored. An id that isn't
  // listed ends in an error.
  await connectedFanpagesQuery.ensure();
  const page = connectedFanpageQuery.read(id);
  if (!page) throw new Error(`No connected page found for id: ${id}`);
  return page;
}

export const connectedFanpageQuery = createEntityQuery({
  getKey: connectedFanpagesKeys.get,
  fetch: fetchPage,
  freshness: "listed",
});

/**
 * Has to be declared after connectedFanpageQuery, whose `set` is read right here; fetchPage needs
 * this query only once it runs.
 */
export const connectedFanpagesQuery = createListQuery<ConnectedFanpage>({
  key: connectedFanpagesKeys.list,
  fetch: () => unwrap(messengerClient().listFanpages()),
  getId: ({ page_id }) => page_id,
  setEntity: connectedFanpageQuery.set,
  freshness: "minute",
});
