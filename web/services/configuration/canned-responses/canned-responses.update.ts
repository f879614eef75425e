import { isEqual } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { createOnce } from "@/foundation/http/create-once";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook } from "@/foundation/query/resource";
import { putCannedResponse, removeCannedResponse } from "./canned-responses.get";
import { cannedResponsesClient } from "./canned-responses.instance";
import { cannedResponsesKeys } from "./canned-responses.keys";
import type { CannedResponseChanges, NewCannedResponse } from "./canned-responses.types";

const createCannedResponse = createOnce({
  create: (response: NewCannedResponse) => unwrap(cannedResponsesClient().create(response)),
  getMark: () =>
    queryClient()
      .getQueriesData<number[]>({ queryKey: cannedResponsesKeys.lists })
      .flatMap(([, ids = []]) => ids),
  async find({ text, tags = [] }, earlierIds) {
    const responses = await unwrap(cannedResponsesClient().list({}));
    return responses.find(
      (other) => !earlierIds.includes(other.id) && other.text === text && isEqual(other.tags, tags),
    );
  },
});

export const useCreateCannedResponse = createMutationHook({
  mutationFn: ({ create }: { create: NewCannedResponse }) => createCannedResponse(create),
  onSuccess: putCannedResponse,
});

export const useUpdateCannedResponse = createMutationHook({
  mutationFn: ({ update }: { update: CannedResponseChanges }) => unwrap(cannedResponsesClient().update(update)),
  onSuccess: putCannedResponse,
});

export const useDeleteCannedResponse = createMutationHook({
  mutationFn: ({ cannedResponseId }: { cannedResponseId: number }) =>
    unwrap(cannedResponsesClient().delete({ id: cannedResponseId })),
  onSuccess: (_, { cannedResponseId }) => removeCannedResponse(cannedResponseId),
});
