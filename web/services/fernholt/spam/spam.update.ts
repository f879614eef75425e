import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { type SpamListType, spamClient } from "./spam.instance";
import { spamLists } from "./spam.list";

/** Fails with the error type `conflict` when the list already has the sender. */
export const useAddSpamAddress = createMutationHook({
  mutationFn: ({ list, create }: { list: SpamListType; create: { email: string } }) =>
    unwrap(spamClient()[list].create(create)),
  onSuccess: (address, { list }) => spamLists[list].add(address),
});

export const useDeleteSpamAddress = createMutationHook({
  mutationFn: ({ list, emailID }: { list: SpamListType; emailID: string }) =>
    unwrap(spamClient()[list].delete(emailID)),
  onSuccess: (_, { list, emailID }) => spamLists[list].remove(emailID),
});
