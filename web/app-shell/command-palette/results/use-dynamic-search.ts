/*
 * Runs up to three searches for one query and merges their answers into a single object for the
 * palette. The enabled flag, permissions and query length decide which searches run. While one of
 * them is fetching, callers keep the last settled object, whose searchValue still names the older
 * query. Effects pass the loading state and the answered query on to the palette store.
 */
import { useEffect, useMemo, useState } from "react";
import { useArchive } from "@/services/agent-chat/chats/archives";
import type { Customer } from "@/services/agent-chat/customer.types";
import { useMergedCustomerList } from "@/services/customer-data/merged-customers.list";
import { useTicketListQuery } from "@/services/fernholt/tickets/tickets.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { useCommandPaletteStore } from "../command-palette-store";

const PAGE_SIZE = 5;
const MIN_CONTACT_QUERY = 3;
/** The service counts no further. */
export const MAX_TICKET_COUNT = 100;

interface Found<Item> {
  items: readonly Item[];
  total: number;
}

export interface DynamicResults {
  /** The query that these results answer. */
  searchValue: string;
  /** Each is absent until its search has succeeded. */
  data: { chats?: Found<string>; tickets?: Found<string>; customers?: Found<Customer> };
  /** Whether anything may be missing. */
  hasFailed: boolean;
}

/** Searches closed chats, tickets and contacts. The last results stay until all three searches have finished. */
export function useDynamicSearch(query: string, enabled: boolean): DynamicResults {
  const { resolver: can } = usePermissionResolver();
  const isChatsOn = enabled && can(Permission.MessagingModuleAccess);
  const isTicketsOn = enabled && can(Permission.TicketingModuleAccess);
  const isContactsOn = enabled && can(Permission.ViewCustomers) && query.length >= MIN_CONTACT_QUERY;
  const chats = useArchive({ filters: { query }, limit: PAGE_SIZE }, { enabled: isChatsOn });
  const tickets = useTicketListQuery(
    {
      query,
      silo: "tickets",
      order: "desc",
      sortBy: "lastMessageAt",
      eventsScope: "none",
      pageSize: PAGE_SIZE,
      maxCount: MAX_TICKET_COUNT,
    },
    { enabled: isTicketsOn },
  );
  const customers = useMergedCustomerList(
    { query, page_id: "1", results_per_page: PAGE_SIZE, sort: { last_activity: "desc" } },
    { enabled: isContactsOn },
  );

  // A query that is switched off can still hold cached data, so results are dropped here unless
  // their search is on.
  const pages = isChatsOn ? chats.data?.pages : undefined;
  const ticketPage = isTicketsOn ? tickets.data : undefined;
  const customerPage = isContactsOn ? customers.data : undefined;
  const hasFailed = [chats, tickets, customers].some(({ isError }) => isError);
  // The identity of this object matters: the state update below compares it by reference, and
  // without the memo that update would render again without end.
  const current = useMemo(
    (): DynamicResults => ({
      searchValue: query,
      data: {
        chats: pages && {
          items: pages.flatMap((page) => page.chats),
          total: pages.reduce((total, { found_chats }) => total + found_chats, 0),
        },
        tickets: ticketPage && { items: ticketPage.ids, total: ticketPage.totalTickets ?? 0 },
        customers: customerPage && { items: customerPage.customers, total: customerPage.total },
      },
      hasFailed,
    }),
    [query, pages, ticketPage, customerPage, hasFailed],
  );

  const isFetching = chats.isFetching || tickets.isFetching || customers.isFetching;
  const [complete, setComplete] = useState<DynamicResults>(() => ({ searchValue: query, data: {}, hasFailed: false }));
  // Setting state during render makes React repeat the render before it shows anything. If the
  // query goes from "ab" to "abc", the results for "ab" stay in complete until the fetches for
  // "abc" end.
  if (!isFetching && complete !== current) setComplete(current);

  const isLoading = query !== "" && isFetching;
  const { setIsLoading, setAnsweredValue } = useCommandPaletteStore.getState();
  // Every new query turns the store's flag on, also one that needs no request.
  const isMarkedLoading = useCommandPaletteStore((state) => state.isLoading);
  // Comparing with the store's own flag corrects it even when isLoading stayed false throughout.
  useEffect(() => {
    if (isMarkedLoading !== isLoading) setIsLoading(isLoading);
  }, [isMarkedLoading, isLoading, setIsLoading]);
  // Once the hook is unmounted, the effect above can no longer turn the flag off.
  useEffect(() => () => setIsLoading(false), [setIsLoading]);
  // Also runs when no search is on, since nothing is fetching then.
  useEffect(() => {
    if (!isFetching) setAnsweredValue(query);
  }, [isFetching, query, setAnsweredValue]);
  return isFetching ? complete : current;
}
