import { unwrap } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { type NewReplyAddress, replyAddressesClient } from "./reply-addresses.instance";
import { replyAddresses } from "./reply-addresses.list";

const createReplyAddress = createListedOnce(
  replyAddresses.list,
  (fields: NewReplyAddress) => unwrap(replyAddressesClient().create(fields)),
  (made, { prefix, emailDomainID }) => made.prefix === prefix && made.emailDomainID === emailDomainID,
);

export const useCreateReplyAddress = createMutationHook({
  mutationFn: (fields: NewReplyAddress) => createReplyAddress(fields),
  onSuccess: replyAddresses.add,
});

export const useDeleteReplyAddressRecord = createMutationHook({
  mutationFn: ({ replyAddressID }: { replyAddressID: string }) => unwrap(replyAddressesClient().delete(replyAddressID)),
  onSuccess: (_, { replyAddressID }) => replyAddresses.remove(replyAddressID),
});
