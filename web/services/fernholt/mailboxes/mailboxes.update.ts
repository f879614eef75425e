/*
 * Creates, updates and deletes mailboxes and brings the cache in line after each success. Creating
 * takes its name from the cached proposal, so the name has to be dropped both when it is used up
 * and when the service refuses it. Updates are rebased on the stored record before they are sent.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { isRefusal } from "@/foundation/http/api-error";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { nextMailboxNameQuery } from "./mailboxes.get-next-name";
import { type MailboxFields, mailboxesClient } from "./mailboxes.instance";
import { addMailbox, mailboxes } from "./mailboxes.list";

/** The service proposes another name as soon as the mailbox exists, so an attempt is recognized by the rest. */
const createMailbox = createListedOnce(mailboxes.list, {
  // The name is fetched as late as possible, within the creation itself, so an invalidated
  // proposal is replaced before the request goes out.
  create: async (mailbox: Omit<MailboxFields, "name">) =>
    unwrap(mailboxesClient().create({ ...mailbox, name: await nextMailboxNameQuery.ensure() })),
  // Comparing the name would fail here: callers don't pass one, and the proposal may have changed
  // between two tries.
  isRequested: (made, { description, teamID }) => made.description === description && made.teamID === teamID,
  update: ({ ID }, mailbox) => unwrap(mailboxesClient().update(ID, mailbox)),
});

export const useCreateMailbox = createMutationHook({
  async mutationFn(mailbox: Omit<MailboxFields, "name">, attempt) {
    try {
      // The `await` matters: without it a rejection would leave the function past the `catch`, and
      // the refused name would stay cached.
      return await createMailbox(mailbox, attempt);
    } catch (error) {
      // A teammate may have taken the proposed name; the next try then needs another.
      if (isRefusal(error)) void nextMailboxNameQuery.invalidate();
      // Rethrowing keeps the mutation failed, so `onSuccess` doesn't add anything to the list.
      throw error;
    }
  },
  onSuccess: addMailbox,
});

/**
 * `opened` holds the values that the user saw when editing began. Compared with `update`, it shows
 * which fields were really changed.
 */
interface MailboxUpdate {
  mailboxID: string;
  update: Partial<MailboxFields>;
  opened: Partial<MailboxFields>;
}

export const useUpdateMailbox = createMutationHook({
  mutationFn: async ({ mailboxID, update, opened }: MailboxUpdate) =>
    unwrap(mailboxesClient().update(mailboxID, await mailboxes.record.rebase(mailboxID, update, opened))),
  // The service's copy is cached, not the fields that were sent, so values that it set itself are
  // included.
  onSuccess: (mailbox) => mailboxes.set(mailbox.ID, mailbox),
});

export const useDeleteMailbox = createMutationHook({
  mutationFn: ({ mailboxID }: { mailboxID: string }) => unwrapDeletion(mailboxesClient().delete(mailboxID)),
  // The response to a deletion is ignored, so the id comes from the mutation's own variables.
  onSuccess: (_, { mailboxID }) => mailboxes.remove(mailboxID),
});
