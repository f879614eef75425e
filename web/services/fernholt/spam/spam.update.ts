import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { type SpamListType, spamClient } from "./spam.instance";
import { spamLists } from "./spam.list";

const createAddition = (list: SpamListType) =>
  createListedOnce(spamLists[list].list, {
    create: (address: { email: string }) => unwrap(spamClient()[list].create(address)),
    isRequested: (made, { email }) => made.email.toLowerCase() === email.toLowerCase(),
    update: ({ ID }) => unwrapDeletion(spamClient()[list].delete(ID)),
  });

const addTo = { trusted: createAddition("trusted"), blocked: createAddition("blocked") };

/** Fails with the error type `conflict` when the list already has the sender. */
export const useAddSpamAddress = createMutationHook({
  mutationFn: ({ list, create }: { list: SpamListType; create: { email: string } }, attempt) =>
    addTo[list](create, attempt),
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
