import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { websitesClient } from "./websites.instance";
import { websitesKeys } from "./websites.keys";

export const inactiveWebsitesQuery = createEntityQuery<{ channel: { active: boolean } }, void>({
  getKey: () => websitesKeys.inactive,
  fetch: () => unwrap(websitesClient().getInactive()),
});
