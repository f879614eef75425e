/*
 * Offers the shared client for reply addresses, limited to listing, creating and deleting.
 */
import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { ReplyAddress } from "../help-desk.types";

/**
 * Prefix and domain are all that a new address needs, and together they identify it when a
 * creation is tried again.
 */
export type NewReplyAddress = Pick<ReplyAddress, "prefix" | "emailDomainID">;

export const replyAddressesClient = singleton(() => {
  const requests = createRecordRequests<ReplyAddress, NewReplyAddress>(createFernholtClient("replyAddresses"));
  return { list: requests.list, create: requests.create, delete: requests.delete };
});
