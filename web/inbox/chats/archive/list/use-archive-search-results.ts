/*
 * Turns the archive's URL query, filters and sort order into a paged search, and flattens the
 * pages into one list of threads and one map of highlights. Two lookups may have to finish first:
 * the chats of a child customer and the AI agents' bots. Until then the search stays disabled and
 * the caller sees loading; a failed lookup is reported as the search's own error. `retry` repeats
 * the request that failed.
 */
import { uniq } from "es-toolkit";
import { useMemo } from "react";
import { useSearchParams } from "react-router";
import { HIGHLIGHT_CLOSE_TAG, HIGHLIGHT_OPEN_TAG } from "@/conversation/text/parse-highlighted-text";
import { useNextPage } from "@/foundation/query/use-next-page";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import type { ListArchivesResponse } from "@/services/agent-chat/chat.types";
import { useArchive } from "@/services/agent-chat/chats/archives";
import { customerChatIdsQuery } from "@/services/agent-chat/chats/customer-chat-ids";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useArchiveRouteConfig } from "../archive-section";
import { createSpanValue } from "../filters/archive-date-range";
import { buildArchiveRequestFilters, impliesAiAgents, toAgentsFilterOptions } from "../filters/archive-request";
import { useArchiveFilters } from "../filters/use-archive-filters";
import { useAiAgentBots } from "../use-ai-agent-bots";

const PAGE_SIZE = 25;
const HIGHLIGHTS = { pre_tag: HIGHLIGHT_OPEN_TAG, post_tag: HIGHLIGHT_CLOSE_TAG };

/** The search text in the URL. */
export const useArchiveQuery = (): string => useSearchParams()[0].get("query")?.trim() ?? "";

/** The threads that the search text and the filters find, page by page. */
export function useArchiveSearchResults() {
  const section = useArchiveRouteConfig();
  const { filters } = useArchiveFilters();
  // "Today" is another day after midnight.
  useCurrentDate();
  const query = useArchiveQuery();
  const order = useInboxChatsStore((state) => state.viewOrder.archive ?? "desc");
  const aiAgents = useAiAgentBots();
  const childId = filters.childCustomerId.value;
  // A hook can't be called conditionally, so without a child customer this one gets an empty id
  // and stays disabled.
  const childChats = customerChatIdsQuery.useQuery(childId ?? "", { enabled: childId !== null, staleTime: 0 });

  // Without what these lookups bring, the search would find too much.
  const lookups = [
    ...(childId === null ? [] : [childChats]),
    ...(impliesAiAgents(toAgentsFilterOptions(filters, section)) ? [aiAgents] : []),
  ];
  const failedLookup = lookups.find((lookup) => lookup.isError);
  // The lookups are listed above only if the filters need them, so an unneeded one can't hold the
  // search back or fail it.
  const isReady = !failedLookup && !lookups.some((lookup) => lookup.isLoading);
  const botIds = aiAgents.bots.map(({ id }) => id);
  // A relative span is passed on as a function, so its start is computed when asked for instead of
  // being fixed at render.
  const span = filters.date.value?.createdInLast;
  const list = useArchive(
    {
      filters: {
        ...buildArchiveRequestFilters(filters, section, botIds),
        query: query || undefined,
        chat_ids: childChats.data,
      },
      highlights: query ? HIGHLIGHTS : undefined,
      sort_order: order,
      limit: PAGE_SIZE,
    },
    // A list that is shown again starts afresh, instead of refetching every page that it once had.
    {
      enabled: isReady,
      refetchOnMount: "always",
      gcTime: 0,
      getStart: span && (() => createSpanValue(span).from.toISOString()),
    },
  );

  // Rows from an earlier search are withheld while a newly needed lookup is pending.
  const pages = isReady ? list.data?.pages : undefined;
  // A chat that closes between two pages pushes a row of the first into the second.
  const threadIds = useMemo(() => uniq(pages?.flatMap((page) => page.chats) ?? []), [pages]);
  // Pages merge in order, so for a key on two pages the later page's highlight wins.
  const threadHighlights = useMemo(
    (): NonNullable<ListArchivesResponse["highlights"]> =>
      Object.assign({}, ...(pages ?? []).map((page) => page.highlights)),
    [pages],
  );
  // Once pages are shown, a failed next page doesn't count here; `hasNextPageFailed` reports it
  // and the rows stay.
  const isError = !pages && (failedLookup !== undefined || (list.isError && !list.isFetching));
  return {
    threadIds,
    threadHighlights,
    numberOfFoundChats: pages?.[0]?.found_chats ?? 0,
    isLoading: !pages && !isError,
    isError,
    error: (failedLookup ?? list).error,
    isFetching: list.isFetching,
    hasNextPage: list.hasNextPage,
    isFetchingNextPage: list.isFetchingNextPage,
    hasNextPageFailed: list.isFetchNextPageError,
    fetchNextPage: useNextPage(list, threadIds.length),
    // The list needs no refetch after a failed lookup: once no lookup is failed or loading,
    // `isReady` enables it.
    retry: () => void (failedLookup ?? list).refetch(),
  };
}

export type ArchiveSearchResults = ReturnType<typeof useArchiveSearchResults>;
