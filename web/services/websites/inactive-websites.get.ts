/*
 * Declares the cached query for inactive websites, which takes no parameters and therefore has a
 * single cache entry, with its freshness set to "minute".
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { websitesClient } from "./websites.instance";
import { websitesKeys } from "./websites.keys";
import type { InactiveWebsitesAnswer } from "./websites.types";

export const inactiveWebsitesQuery = createEntityQuery<InactiveWebsitesAnswer, void>({
  getKey: () => websitesKeys.inactive,
  fetch: () => unwrap(websitesClient().getInactive()),
  freshness: "minute",
});
