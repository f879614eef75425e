/*
 * Holds the cached mailboxes and follows their pushes from the moment this module loads. A pushed
 * mailbox goes to the cache first and then to the subscribed listeners, which lets other code
 * react to single mailboxes without watching the cache.
 */
import { createRecordCollection } from "../create-record-collection";
import type { Mailbox } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";
import { nextMailboxNameQuery } from "./mailboxes.get-next-name";
import { mailboxesClient } from "./mailboxes.instance";
import { mailboxesKeys } from "./mailboxes.keys";

export const mailboxes = createRecordCollection<Mailbox>({
  keys: mailboxesKeys,
  getClient: mailboxesClient,
  freshness: "pushed",
});

/**
 * Mailboxes created here and those that arrive by push both come through this function, so either
 * way the proposed name is dropped. The returned promise covers only the adding, not the
 * invalidation.
 */
export function addMailbox(mailbox: Mailbox): Promise<void> {
  void nextMailboxNameQuery.invalidate();
  return mailboxes.add(mailbox);
}

/**
 * Being a set, it holds a function that subscribes twice only once, and the first unsubscribing
 * removes it.
 */
const mailboxPushListeners = new Set<(mailbox: Mailbox) => void>();

/** Returns a function that unsubscribes. */
export function subscribeToMailboxPushes(listener: (mailbox: Mailbox) => void): () => void {
  mailboxPushListeners.add(listener);
  return () => void mailboxPushListeners.delete(listener);
}

function dispatchMailboxPush(mailbox: Mailbox): void {
  for (const listener of mailboxPushListeners) listener(mailbox);
}

followRecords<Mailbox>("mailboxes", {
  set(id, mailbox) {
    mailboxes.set(id, mailbox);
    dispatchMailboxPush(mailbox);
  },
  add(mailbox) {
    // The listeners are called without waiting for this, so they should rely on the mailbox they
    // are handed and not on the list. Removals aren't dispatched to them at all.
    void addMailbox(mailbox);
    dispatchMailboxPush(mailbox);
  },
  remove: mailboxes.remove,
});
