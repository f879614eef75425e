/*
 * Offers the shared client for mailboxes: the common record requests plus one for the next free
 * name.
 */
import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { Mailbox } from "../help-desk.types";

/**
 * These are the fields that a request may set; the others, such as `ID`, are only read from
 * responses.
 */
export type MailboxFields = Pick<Mailbox, "name" | "teamID" | "agentID" | "description">;

export const mailboxesClient = singleton(() => {
  const client = createFernholtClient("mailboxes");
  return {
    ...createRecordRequests<Mailbox, MailboxFields>(client),
    getNextName: () => client.get<{ name: string }>("nextName"),
  };
});
