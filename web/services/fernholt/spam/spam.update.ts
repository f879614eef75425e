import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { type SpamListType, spamClient } from "./spam.instance";
import { spamLists } from "./spam.list";

/** Fails with the error type `conflict` when the list already has the sender. */
export const useAddSpamAddress = createMutationHook({
  mutationFn: ({ list, create }: { list: SpamListType; create: { email: string } }) =>
    unwrap(spamClient()[list].create(create)),
  async onSuccess(address, { list }) {
    // A list that never loaded couldn't show the new entry. A prefetch never fails, so the add stays a success.
    await spamLists[list].list.prefetch();
    await spamLists[list].add(address);
  },
});

export const useDeleteSpamAddress = createMutationHook({
  mutationFn: ({ list, emailID }: { list: SpamListType; emailID: string }) =>
    unwrapDeletion(spamClient()[list].delete(emailID)),
  onSuccess: (_, { list, emailID }) => spamLists[list].remove(emailID),
});
