import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { putCannedResponse, removeCannedResponse } from "./canned-responses.get";
import { cannedResponsesClient } from "./canned-responses.instance";
import type { CannedResponseChanges, NewCannedResponse } from "./canned-responses.types";

export const useCreateCannedResponse = createMutationHook({
  mutationFn: ({ create }: { create: NewCannedResponse }) => unwrap(cannedResponsesClient().create(create)),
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
