/*
 * Caches the state of the Instagram channel as a single entry; it takes no id, so callers pass
 * undefined where other queries expect one.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { instagramClient } from "./instagram.instance";
import { instagramKeys } from "./instagram.keys";
import type { InstagramInfo } from "./instagram.types";

export const instagramInfoQuery = createEntityQuery<InstagramInfo, void>({
  getKey: () => instagramKeys.info,
  fetch: () => unwrap(instagramClient().getInfo()),
  freshness: "minute",
});
