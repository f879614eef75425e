import { uniq } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { ListArchivesRequest, ListArchivesResponse } from "../chat.types";
import { chatsClient } from "./chats.instance";
import { chatsKeys } from "./chats.keys";

/** The ids of the closed chats that a customer had under this very id, whoever they were merged with since. */
export const customerChatIdsQuery = createEntityQuery<string[]>({
  getKey: chatsKeys.customerChatIds,
  async fetch(customerId) {
    const ids: string[] = [];
    let request: ListArchivesRequest | undefined = { filters: { customer_id: customerId }, limit: 100 };
    while (request) {
      const page: ListArchivesResponse = await unwrap(chatsClient().listArchives(request));
      ids.push(...page.chats.map(({ id }) => id));
      request = page.next_page_id ? { page_id: page.next_page_id } : undefined;
    }
    return uniq(ids);
  },
  freshness: "pushed",
});
