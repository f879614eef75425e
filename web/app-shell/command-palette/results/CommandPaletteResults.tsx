/*
 * Shows what the palette found for the typed query. The trimmed query goes to the dynamic search,
 * and the value that search reports back is used for the navigation sources, whose entries are
 * merged and ranked. Both kinds of result then go through useResultTabs, which supplies the tabs
 * and the rows of the active one. An Enter pressed too early is kept in the store and passed to
 * the list once the answer has come.
 */
import { sortBy } from "es-toolkit";
import { useEffect } from "react";
import { Tabs } from "@/design-system/tabs/Tabs";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { CommandPaletteDefaultView } from "../CommandPaletteDefaultView";
import { useCommandPaletteStore } from "../command-palette-store";
import { getMatchKind, isGoToWord, type NavigationEntry } from "../navigation/navigation-entry";
import { useAiAgentsSource } from "../navigation/use-ai-agents-source";
import { useChannelViewsSource } from "../navigation/use-channel-views-source";
import { useCommandsSource } from "../navigation/use-commands-source";
import { useInboxViewsSource } from "../navigation/use-inbox-views-source";
import { useReportsSource } from "../navigation/use-reports-source";
import { useSectionPagesSource } from "../navigation/use-section-pages-source";
import { useSettingsSource } from "../navigation/use-settings-source";
import { CommandPaletteList } from "../rows/CommandPaletteList";
import { useDynamicSearch } from "./use-dynamic-search";
import { useResultTabs } from "./use-result-tabs";

/** Everything in the application that the query can name. What has it literally comes before what only resembles it. */
function useNavigationResults(query: string): NavigationEntry[] {
  const { resolver: can } = usePermissionResolver();
  const options = { isGoToCommandActive: isGoToWord(query) };
  // The sources are hooks, so they are all called at every render in this order, and each is told
  // about a "go to" word instead of being skipped.
  const results = [
    ...useCommandsSource(query, { ...options, canNavigateChats: can(Permission.NavigateChats) }),
    ...useChannelViewsSource(query, options),
    ...useInboxViewsSource(query, options),
    ...useAiAgentsSource(query, options),
    ...useSectionPagesSource(query, options),
    ...useReportsSource(query, options),
    ...useSettingsSource(query, options),
  ];
  // The sort is stable, so entries of one kind keep the order of the sources and of their scores.
  // For "inbox", the section "Inbox" is a whole match and comes before "My chats", whose keyword
  // "inbox My chats" only starts with it.
  return sortBy(results, [(entry) => getMatchKind(entry, query)]);
}

/** Whether Enter was pressed before the rows were there, and now opens the first. True only once. */
function useLateEnter(): boolean {
  // The Enter counts only when the answered value equals what is typed now, so an answer to an
  // earlier query doesn't open a row.
  const isDue = useCommandPaletteStore(
    ({ isEnterPending, answeredValue, searchValue }) => isEnterPending && answeredValue === searchValue.trim(),
  );
  // Runs after the render that saw the flag, so the list receives it once before it is cleared.
  useEffect(() => {
    if (isDue) useCommandPaletteStore.getState().setIsEnterPending(false);
  }, [isDue]);
  return isDue;
}

export function CommandPaletteResults() {
  const query = useCommandPaletteStore((state) => state.searchValue.trim());
  const dynamicResults = useDynamicSearch(query, query !== "" && !isGoToWord(query));
  // Searches with the value the dynamic results belong to, not the typed one, so both halves of
  // the list answer the same query.
  const entries = useNavigationResults(dynamicResults.searchValue);
  const { tabs, activeTab, setActiveTabValue, totalDynamicCount } = useResultTabs(dynamicResults, entries);
  const opensFirstRow = useLateEnter();
  const hasItems = Object.values(dynamicResults.data).some((found) => found && found.items.length > 0);
  // The typed query is tested here, so clearing the field brings the default view back whatever
  // results are held. The hooks stand above this return because React needs the same calls at
  // every render.
  if (query === "" || !(entries.length > 0 || hasItems))
    return <CommandPaletteDefaultView hasFailed={dynamicResults.hasFailed} />;
  // Tabs appear only when the dynamic search found something. With more results than were counted,
  // a count of 21 is given a display limit of 20.
  return (
    <>
      {totalDynamicCount > 0 && (
        <Tabs
          aria-label="Results"
          // Keeps the focus in the search field, where Enter opens a row.
          onMouseDown={(event) => event.preventDefault()}
          items={tabs.map(({ value, label, count, isMore }) => ({
            key: value,
            label,
            count,
            maxCountDisplay: isMore ? count - 1 : undefined,
            selected: value === activeTab?.value,
            onClick: () => setActiveTabValue(value),
          }))}
        />
      )}
      <CommandPaletteList search={dynamicResults.searchValue} opensFirstRow={opensFirstRow}>
        {activeTab?.rows}
      </CommandPaletteList>
    </>
  );
}
