/*
 * Creates and deletes reply addresses and updates the cached collection after each success.
 * Creation goes through `createListedOnce`, which is given the cached list and a way to recognize
 * an address that an earlier try has already made.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { type NewReplyAddress, replyAddressesClient } from "./reply-addresses.instance";
import { replyAddresses } from "./reply-addresses.list";

const createReplyAddress = createListedOnce(replyAddresses.list, {
  create: (fields: NewReplyAddress) => unwrap(replyAddressesClient().create(fields)),
  // Both parts must match, since the same prefix may exist on another domain: `help` on one domain
  // isn't `help` on the next.
  isRequested: (made, { prefix, emailDomainID }) => made.prefix === prefix && made.emailDomainID === emailDomainID,
  update: ({ ID }) => unwrapDeletion(replyAddressesClient().delete(ID)),
});

export const useCreateReplyAddress = createMutationHook({
  mutationFn: createReplyAddress,
  onSuccess: replyAddresses.add,
});

export const useDeleteReplyAddressRecord = createMutationHook({
  mutationFn: ({ replyAddressID }: { replyAddressID: string }) =>
    unwrapDeletion(replyAddressesClient().delete(replyAddressID)),
  // The id is taken from the variables, as the deletion's response isn't used. A failed deletion
  // leaves the address in the cache.
  onSuccess: (_, { replyAddressID }) => replyAddresses.remove(replyAddressID),
});
