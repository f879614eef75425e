/*
 * Loads the skills page by page and renders them as rows, with states for loading, failure and no
 * match. The pages hold ids, which are resolved to workflows in the query cache. When a status is
 * chosen the workflows are filtered once more here, and the number of results is reported to the
 * parent.
 */
import { useInfiniteQuery } from "@tanstack/react-query";
import { uniq } from "es-toolkit";
import { useEffect } from "react";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { InfiniteScrollSentinel } from "@/design-system/list/InfiniteScrollSentinel";
import { ListState } from "@/design-system/list/ListState";
import { Loader } from "@/design-system/loader/Loader";
import { useCachedEntities } from "@/foundation/query/hooks";
import { useNextPage } from "@/foundation/query/use-next-page";
import { useRowsAtRest } from "@/foundation/react/use-rows-at-rest";
import { Search } from "@/icons/lib/Search";
import type { WorkflowListParams } from "@/services/workflows/workflow-query-string";
import { workflowsKeys } from "@/services/workflows/workflows.keys";
import { getInfiniteWorkflowsOptions, invalidateWorkflowLists } from "@/services/workflows/workflows.list";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { PlaybookStatusFilter } from "../filters/playbook-filters";
import { SkillRow } from "./SkillRow";
import styles from "./SkillRow.module.css";

interface SkillListProps {
  params: WorkflowListParams;
  /**
   * Passed beside params because the status is also applied to the loaded skills.
   */
  status: PlaybookStatusFilter | null;
  onClearFilters: () => void;
  /** Receives the number of results each time it changes. */
  onCount: (count: number) => void;
}

export function SkillList({ params, status, onClearFilters, onCount }: SkillListProps) {
  const query = useInfiniteQuery(getInfiniteWorkflowsOptions(params));
  const { data, hasNextPage, isFetchingNextPage, isFetchNextPageError } = query;
  // The same id can come on two pages when the list shifts between requests. Keeping it once
  // avoids a doubled row and a doubled key.
  const ids = uniq(data?.pages.flatMap((page) => page.data) ?? []);
  const workflows = useCachedEntities<Workflow>(ids, workflowsKeys.listItem);
  // The service returns an AI agent's skills whatever their state.
  const newest = status
    ? workflows.filter(({ active }) => active === (status === PlaybookStatusFilter.Active))
    : workflows;
  const shown = useRowsAtRest(newest, (skills) => skills.map(({ id }) => id));

  // Takes the length before the status filter, so a page of new skills changes it even when none
  // of them is shown.
  const fetchNextPage = useNextPage(query, workflows.length);

  // The service's total includes skills that the status filter leaves out here, so with a status
  // only the shown rows are counted. That number can grow as more pages load. Without a status,
  // the total of the latest page is used.
  const count = status ? shown.length : data?.pages.at(-1)?.pagination.total;
  // biome-ignore lint/correctness/useExhaustiveDependencies: it reports counts, not callbacks.
  useEffect(() => {
    // Nothing is reported before the first data. With a status the count is already 0 by then, so
    // if the data brings no match it stays 0, and only the change of "data === undefined" makes
    // the effect run and report it.
    if (data && count !== undefined) onCount(count);
  }, [count, status, data === undefined]);

  const empty = (
    <EmptyState
      centered
      icon={<Icon source={Search} />}
      title="No matching skills found"
      description="Check your filter combination or clear your search"
      actions={<Button onClick={onClearFilters}>Clear all filters</Button>}
    />
  );
  // After a failed page the sentinel gives way to a button, so the next attempt waits for a click
  // instead of following from scrolling. Once that attempt is under way, the loader returns.
  return (
    // Matches can follow on a later page although none of the first page is shown.
    <ListState
      // The counts on the tabs have failed with the list.
      query={{ ...query, refetch: invalidateWorkflowLists }}
      count={hasNextPage ? 1 : shown.length}
      empty={empty}
      errorTitle="We couldn't load your skills"
    >
      <ul data-testid="skills-list-grid" className={styles.list}>
        {shown.map((workflow) => (
          <SkillRow key={workflow.id} workflow={workflow} />
        ))}
      </ul>
      {hasNextPage && (
        <div className={styles.more}>
          {isFetchNextPageError && !isFetchingNextPage ? (
            <Button onClick={fetchNextPage}>Load more</Button>
          ) : (
            <InfiniteScrollSentinel
              isFetchingNextPage={isFetchingNextPage}
              onLoadMore={fetchNextPage}
              rootMargin="200px"
            >
              <Loader />
            </InfiniteScrollSentinel>
          )}
        </div>
      )}
    </ListState>
  );
}
