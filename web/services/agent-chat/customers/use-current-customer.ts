/*
 * Joins two sources into one view of a chat's customer: the user in the chat summary and the
 * real-time record.
 */
import { omit } from "es-toolkit";
import { useMemo } from "react";
import type { ChatUser } from "../chat.types";
import { getCustomer } from "../chats/chat-state";
import { chatSummaryQuery } from "../chats/chat-summaries";
import type { Customer } from "../customer.types";
import { useRealTimeCustomer } from "./customers";

export type CurrentCustomer = Customer & Pick<ChatUser, "present" | "visibility">;

/** A chat's customer: the chat's user, overlaid with what pushes have told about them. */
export function useCurrentCustomer(chatId: string | undefined): CurrentCustomer | null {
  // Hooks can't be skipped, so a missing chat id becomes an empty one and the query is disabled.
  const { data: chat } = chatSummaryQuery.useQuery(chatId ?? "", { enabled: Boolean(chatId) });
  const user = chat && getCustomer(chat);
  const record = useRealTimeCustomer(user?.id ?? "");
  // The record's fields win over the user's, and the type comes last so that neither can replace
  // it.
  return useMemo(
    () => (user ? { ...omit(user, ["events_seen_up_to"]), ...record, type: "customer" } : null),
    [user, record],
  );
}
