/*
 * Provides the shared client for the tag endpoints and the cached query that lists tags. Code that
 * writes tags through the client has to update or invalidate the lists under CHAT_TAGS_KEY itself.
 */
import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { CONFIGURATION_API } from "./configuration-api.constants";
import { createConfigurationClient } from "./create-configuration-client";
import type { ChatTag, ChatTagChanges, ListTagsRequest } from "./tags.types";

export const tagsClient = singleton(() => {
  const client = createConfigurationClient();
  return {
    list: (json: ListTagsRequest) => client.post<ChatTag[]>("list_tags", { json }),
    create: (json: ChatTagChanges) => client.post("create_tag", { json }),
    update: (json: ChatTagChanges) => client.post("update_tag", { json }),
    delete: (json: Pick<ChatTag, "name">) => client.post("delete_tag", { json }),
  };
});

export const CHAT_TAGS_KEY = [CONFIGURATION_API, "tags", "groups"];

/** The workspace's chat tags; `{}` asks for all of them. */
export const chatTagsQuery = createEntityQuery<ChatTag[], ListTagsRequest>({
  // The request is part of the key, so the list of all tags, `{}`, and each filtered list are
  // separate entries. Partial matching on `{ filters: {} }` finds just the filtered ones.
  getKey: (request) => [...CHAT_TAGS_KEY, request],
  fetch: (request) => unwrap(tagsClient().list(request)),
  freshness: "minute",
});
