/*
 * Holds the cached reply addresses and keeps them current through pushes, which are followed once
 * this module is loaded.
 */
import { createRecordCollection } from "../create-record-collection";
import type { ReplyAddress } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";
import { replyAddressesClient } from "./reply-addresses.instance";
import { replyAddressesKeys } from "./reply-addresses.keys";

export const replyAddresses = createRecordCollection<ReplyAddress>({
  keys: replyAddressesKeys,
  getClient: replyAddressesClient,
  freshness: "pushed",
});

// The collection can be passed as it is, since its own `set`, `add` and `remove` serve as the
// handlers. Mailboxes need wrappers because they also notify listeners.
followRecords("replyAddresses", replyAddresses);
