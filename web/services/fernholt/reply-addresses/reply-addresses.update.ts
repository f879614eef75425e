import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { type NewReplyAddress, replyAddressesClient } from "./reply-addresses.instance";
import { replyAddresses } from "./reply-addresses.list";

export const useCreateReplyAddress = createMutationHook({
  mutationFn: (fields: NewReplyAddress) => unwrap(replyAddressesClient().create(fields)),
  onSuccess: replyAddresses.add,
});

export const useDeleteReplyAddressRecord = createMutationHook({
  mutationFn: ({ replyAddressID }: { replyAddressID: string }) => unwrap(replyAddressesClient().delete(replyAddressID)),
  onSuccess: (_, { replyAddressID }) => replyAddresses.remove(replyAddressID),
});
