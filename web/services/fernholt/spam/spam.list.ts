/*
 * Caches both sender lists and subscribes them to their pushes as soon as the module loads.
 */
import { createRecordCollection } from "../create-record-collection";
import type { SpamAddress } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";
import { type SpamListType, spamClient } from "./spam.instance";
import { spamKeys } from "./spam.keys";

const createList = (type: SpamListType) =>
  createRecordCollection<SpamAddress>({
    keys: spamKeys[type],
    // A function, so that the client is looked up on demand rather than while the module loads.
    getClient: () => spamClient()[type],
    freshness: "pushed",
  });

/** The senders whose e-mail is never, or always, treated as spam. */
export const spamLists = { trusted: createList("trusted"), blocked: createList("blocked") };

// followRecords takes set, add and remove off the collection, so they must work without "this".
followRecords("trustedEmails", spamLists.trusted);
followRecords("blockedEmails", spamLists.blocked);
