/*
 * Lays out the sections for closed chats as three columns: list, thread and details. The route
 * config names the section, the URL names the open thread, and the search results decide whether
 * the list or an empty state is shown. While it is mounted it also records where the navigation
 * should lead back to. The filter state is created once, above the columns, and shared through
 * context.
 */
import { type ReactNode, useEffect } from "react";
import { useLocation, useParams } from "react-router";
import { detailsPanelIds } from "@/design-system/details-column/details-column-context";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { archivedChatQuery } from "@/services/agent-chat/chats/archives";
import { trackSharedChatLinkOpened } from "@/services/analytics/chats/shared-chat-link";
import { type InboxSearchKey, useInboxNavigationStore } from "@/stores/inbox-navigation";
import { ChatDetailsColumn } from "../details/ChatDetailsColumn";
import { ChatFeedEmptyState } from "../layout/ChatFeedEmptyState";
import { ChatsColumnsLayout } from "../layout/ChatsColumnsLayout";
import { type ArchiveSection, useArchiveRouteConfig } from "./archive-section";
import { ArchiveFiltersContext, useArchiveFiltersState } from "./filters/use-archive-filters";
import { ArchiveListContainer } from "./list/ArchiveListContainer";
import { ArchiveListHeader } from "./list/ArchiveListHeader";
import { getListSearch } from "./list/list-search";
import { SoldSectionEmptyState } from "./list/SoldSectionEmptyState";
import { useArchiveSearchResults } from "./list/use-archive-search-results";
import { ChatTopicsPromoTooltip } from "./promo/ChatTopicsPromoTooltip";
import { releaseArchiveSoon } from "./release-archive";
import { ArchivedChatScreen } from "./thread/ArchivedChatScreen";

/**
 * Partial on purpose: a section without an entry, such as "sold", isn't remembered.
 */
const REMEMBERED_AS: Partial<Record<ArchiveSection["key"], InboxSearchKey>> = {
  archived: "chatsArchive",
  solved: "aiAgentsSolved",
};

/** The navigation leads back to the chat that was left open here, with its list, else to the whole list. */
function useRememberOpenChat(isChatOpen: boolean): void {
  const { key, basePath, customView } = useArchiveRouteConfig();
  const { pathname, search } = useLocation();
  // Custom views have no memory either. An undefined key makes the effect below skip its write, so
  // the last remembered path stays as it was.
  const memoryKey = customView ? undefined : REMEMBERED_AS[key];
  // A bare question mark keeps the navigation from adding its default filter.
  const path = isChatOpen ? pathname + (getListSearch(search) || "?") : basePath;
  // Runs again when the path changes, so opening another thread replaces the remembered one, and
  // closing it puts the section's base path back.
  useEffect(() => {
    if (memoryKey) useInboxNavigationStore.getState().setLastInboxSearchPath(memoryKey, path);
  }, [memoryKey, path]);
}

function ArchiveColumns() {
  const { key, header, customView } = useArchiveRouteConfig();
  const { threadId } = useParams();
  const { pathname, search } = useLocation();
  const results = useArchiveSearchResults();
  // Reads the cache without fetching. Until the thread has been loaded elsewhere the id is
  // undefined, and the details column is left out.
  const chatId = archivedChatQuery.useQuery(threadId ?? "", { enabled: false }).data?.id;
  useRememberOpenChat(threadId !== undefined);
  useMountEffect(() => trackSharedChatLinkOpened(pathname, search));
  // Returns the function as the effect's cleanup, so it runs when the columns unmount and not when
  // they mount.
  useEffect(() => releaseArchiveSoon, []);

  // A search without hits isn't an empty archive. With `search` set, `isEmpty` stays false and the
  // list column remains, so the agent can still change the search.
  const isNarrowed = Boolean(search || threadId || customView);
  // Loading and errors are excluded as well; otherwise the empty state would show before the first
  // results or hide a failure.
  const isEmpty = !isNarrowed && results.threadIds.length === 0 && !results.isLoading && !results.isError;

  // An open thread comes first. Its `key` makes React mount a fresh screen for each thread, so no
  // local state carries over from the last one. Without a thread, a list that isn't empty leaves
  // this column blank.
  function renderMain(): ReactNode {
    if (threadId) return <ArchivedChatScreen key={threadId} threadId={threadId} />;
    if (!isEmpty) return null;
    const listHeader = <ArchiveListHeader isEmpty />;
    if (key === "sold") return <SoldSectionEmptyState headerComponent={listHeader} />;
    return <ChatFeedEmptyState headerComponent={listHeader} view={key} />;
  }

  return (
    <ChatsColumnsLayout
      isEmpty={isEmpty}
      listLabel={`${header} list`}
      detailsPanelId={detailsPanelIds.archive}
      leftNode={!isEmpty && <ArchiveListContainer results={results} />}
      rightNode={chatId && threadId && <ChatDetailsColumn isArchived chatId={chatId} threadId={threadId} />}
    >
      {renderMain()}
    </ChatsColumnsLayout>
  );
}

/** Closed chats: the searchable list, the open thread and its details. */
export function ArchiveLayout() {
  return (
    <ArchiveFiltersContext value={useArchiveFiltersState()}>
      <ArchiveColumns />
      <ChatTopicsPromoTooltip />
    </ArchiveFiltersContext>
  );
}
