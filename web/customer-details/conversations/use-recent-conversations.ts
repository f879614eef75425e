/*
 * Gathers a customer's recent chats and tickets into one short list, with a loading flag and a
 * retry. Two list queries supply ids, and the records behind them are read from the chat and
 * ticket caches during the render, so an id without a cached record is left out. The customer's
 * newest chat goes before the archived threads, because `pickRecent` keeps the first of two
 * entries with one id.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { archivedChatQuery, useArchive } from "@/services/agent-chat/chats/archives";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, readChatList } from "@/services/agent-chat/chats/chat-lists";
import { getCustomer, isLive } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import type { Customer } from "@/services/agent-chat/customer.types";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { getCachedTicket } from "@/services/fernholt/tickets/ticket-cache";
import { useTicketListQuery } from "@/services/fernholt/tickets/tickets.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { type ConversationEntry, MAX_ITEMS, pickRecent } from "./recent-conversations";

/** Every opened conversation leaves these lists behind, and the page stays open all day. */
const CACHE_TIME = 5 * MS_PER_MINUTE;

/**
 * Serves a customer whose record names no chat. A listed chat without a cached summary is passed
 * over, and the first one that belongs to the customer wins.
 */
function findListedChatId(customerId: string): string | undefined {
  return getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST)).find((id) => {
    const summary = chatSummaryQuery.read(id);
    return summary && getCustomer(summary)?.id === customerId;
  });
}

/** The chat's newest thread. Right after it has closed, the archive doesn't list it yet. */
function toNewestEntry(chat: ChatSummary): ConversationEntry {
  const { id, created_at: date } = chat.last_thread_summary;
  return isLive(chat) ? { id, type: "activeChat", chatId: chat.id, date } : { id, type: "archivedChat", date };
}

function useRecentChats({ id, chats, statistics }: Customer) {
  const canRead = usePermission(Permission.MessagingModuleAccess);
  const archive = useArchive(
    { filters: { customer_id: id }, limit: MAX_ITEMS },
    { enabled: canRead && Boolean(statistics?.threads_count), gcTime: CACHE_TIME },
  );
  // Empty while the archive is loading, and also when its request is disabled for lack of
  // permission or of threads.
  const threadIds = archive.data?.pages[0]?.chats ?? [];
  const archived = threadIds.flatMap((threadId): ConversationEntry | [] => {
    const chat = archivedChatQuery.read(threadId);
    return chat ? { id: threadId, type: "archivedChat", date: chat.thread.created_at } : [];
  });

  // A contact who has never chatted has an entry with empty ids.
  const current = chats?.[0]?.chat_id ? chats[0] : undefined;
  // The active list is scanned again when the customer or their current chat id changes, not on
  // every render.
  const chatId = useMemo(() => current?.chat_id ?? findListedChatId(id), [current?.chat_id, id]);
  // A listed chat is cached already; another is only requested once its thread has proved not to be archived.
  const mayBeActive = current !== undefined && !archive.isLoading && !threadIds.includes(current.thread_id);
  // A disabled query still returns what is cached under its key, which is how a chat found in the
  // active list appears without a request. With no chat id, `current` is undefined too, so
  // `mayBeActive` is false and nothing is fetched.
  const newest = useQuery({
    ...chatSummaryQuery.getOptions(chatId ?? ""),
    enabled: canRead && mayBeActive,
    select: toNewestEntry,
  });
  return { query: archive, entries: newest.data ? [newest.data, ...archived] : archived, isLoading: newest.isLoading };
}

/**
 * Five tickets from both silos together are enough, as the merged list can't show more even if
 * there are no chats.
 */
function useRecentTickets(customerID: string) {
  const canRead = usePermission(Permission.TicketingModuleAccess);
  const query = useTicketListQuery(
    {
      customerID,
      silo: [TicketSilo.Tickets, TicketSilo.Archive],
      sortBy: "lastMessageAt",
      pageSize: MAX_ITEMS,
      eventsScope: "preview",
      maxCount: MAX_ITEMS,
    },
    { enabled: canRead && customerID !== "", staleTime: MS_PER_MINUTE, gcTime: CACHE_TIME },
  );
  const entries = (query.data?.ids ?? []).flatMap((id): ConversationEntry | [] => {
    const ticket = getCachedTicket(id);
    return ticket ? { id, type: "ticket", date: ticket.lastMessageAt ?? ticket.createdAt } : [];
  });
  return { query, entries };
}

/** The customer's newest chats and tickets, as far as the agent has access to either. */
export function useRecentConversations(customer: Customer) {
  const chats = useRecentChats(customer);
  const tickets = useRecentTickets(customer.id);
  const queries = [chats.query, tickets.query];
  // A query whose refetch failed keeps its earlier data and doesn't count as failed. If only the
  // tickets fail, the chats are still listed and `retry` requests the tickets alone.
  const failed = queries.filter((query) => query.isError && !query.data);
  return {
    conversations: pickRecent([...chats.entries, ...tickets.entries]),
    isLoading: chats.isLoading || queries.some((query) => query.isLoading),
    retry: failed.length > 0 ? () => Promise.all(failed.map((query) => query.refetch())) : undefined,
  };
}
