import { queryOptions, useQuery, useSuspenseQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { cacheResponse, patchQueries } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import { cannedResponsesClient } from "./canned-responses.instance";
import { cannedResponsesKeys } from "./canned-responses.keys";
import type { ChatCannedResponseRecord, ListCannedResponsesRequest } from "./canned-responses.types";

export const cannedResponseQuery = createEntityQuery<ChatCannedResponseRecord, number>({
  getKey: cannedResponsesKeys.get,
  fetch: (id) => unwrap(cannedResponsesClient().get({ id })),
  freshness: "pushed",
});

const getListOptions = (request: ListCannedResponsesRequest) =>
  queryOptions({
    ...FRESHNESS.pushed,
    queryKey: cannedResponsesKeys.list(request),
    queryFn: () =>
      cacheResponse(unwrap(cannedResponsesClient().list(request)), (responses) => {
        for (const response of responses) cannedResponseQuery.set(response.id, response);
        return responses.map(({ id }) => id);
      }),
  });

/** The ids of the canned responses that match a request; each request has its own list. */
export const cannedResponsesQuery = {
  getOptions: getListOptions,
  useQuery: (request: ListCannedResponsesRequest) => useQuery(getListOptions(request)),
  useSuspenseQuery: (request: ListCannedResponsesRequest) => useSuspenseQuery(getListOptions(request)),
  ensure: (request: ListCannedResponsesRequest) => queryClient().fetchQuery(getListOptions(request)),
};

/** Caches a new or changed response. Only the service knows which lists it belongs to now. */
export async function putCannedResponse(response: ChatCannedResponseRecord): Promise<void> {
  cannedResponseQuery.set(response.id, response);
  // The closed picker's list too: without the new shortcut in it, Enter would send "#shortcut" to the customer.
  await queryClient().invalidateQueries({ queryKey: cannedResponsesKeys.lists, refetchType: "all" });
}

export function removeCannedResponse(id: number): void {
  patchQueries<number[]>(cannedResponsesKeys.lists, (ids) => ids.filter((other) => other !== id));
  cannedResponseQuery.remove(id);
}
