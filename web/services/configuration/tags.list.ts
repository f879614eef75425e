import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { CONFIGURATION_API } from "./configuration-api.constants";
import { createConfigurationClient } from "./create-configuration-client";
import type { ChatTag, ListTagsRequest } from "./tags.types";

export const tagsClient = singleton(() => {
  const client = createConfigurationClient();
  return { list: (json: ListTagsRequest) => client.post<ChatTag[]>("list_tags", { json }) };
});

/** The workspace's chat tags; `{}` asks for all of them. */
export const chatTagsQuery = createEntityQuery<ChatTag[], ListTagsRequest>({
  getKey: (request) => [CONFIGURATION_API, "tags", "groups", request],
  fetch: (request) => unwrap(tagsClient().list(request)),
});
