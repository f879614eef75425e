/*
 * Creates, changes and deletes canned responses, and brings the cache in line after each success.
 * Creating and updating hand the service's answer to `putCannedResponse`, which stores the record
 * and invalidates the lists. Deleting takes the id out of the cached lists without a refetch.
 */
import { isEqual } from "es-toolkit";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce, toEntityList } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { cannedResponseQuery, putCannedResponse, removeCannedResponse } from "./canned-responses.get";
import { cannedResponsesClient } from "./canned-responses.instance";
import type { CannedResponseChanges, NewCannedResponse } from "./canned-responses.types";

const createCannedResponse = createListedOnce(
  toEntityList({ fetch: () => unwrap(cannedResponsesClient().list({})) }, ({ id }) => id),
  {
    create: (response: NewCannedResponse) => unwrap(cannedResponsesClient().create(response)),
    // Recognizes a listed response as the one that was asked for. Missing tags count as none, and
    // their order matters: ["a", "b"] doesn't match ["b", "a"].
    isRequested: (made, { text, tags = [] }) => made.text === text && isEqual(made.tags, tags),
    update: ({ id }, response) => unwrap(cannedResponsesClient().update({ ...response, id })),
  },
);

export const useCreateCannedResponse = createMutationHook({
  mutationFn: ({ create }: { create: NewCannedResponse }, attempt) => createCannedResponse(create, attempt),
  onSuccess: putCannedResponse,
});

export const useUpdateCannedResponse = createMutationHook({
  async mutationFn({
    update: { id, ...edited },
    opened,
  }: {
    update: CannedResponseChanges;
    opened?: NewCannedResponse;
  }) {
    const changes = await cannedResponseQuery.rebase(id, edited, opened);
    // `id` was split off before the rebase and goes in last, so the request names this record
    // whatever the rebase returns.
    return unwrap(cannedResponsesClient().update({ ...changes, id }));
  },
  onSuccess: putCannedResponse,
});

export const useDeleteCannedResponse = createMutationHook({
  mutationFn: ({ cannedResponseId }: { cannedResponseId: number }) =>
    unwrapDeletion(cannedResponsesClient().delete({ id: cannedResponseId })),
  // A deletion returns no record, so the id comes from the call's own variables.
  onSuccess: (_, { cannedResponseId }) => removeCannedResponse(cannedResponseId),
});
