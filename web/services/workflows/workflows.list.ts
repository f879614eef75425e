/*
 * Defines the queries for lists of workflows: a single page, an infinite list, all pages at once,
 * and the AI agents' skills. The first three go through `fetchIds`, which stores each record in
 * its own entry and leaves IDs in the list, so a changed workflow needs no rewriting of lists. The
 * skills keep whole records instead.
 */
import { infiniteQueryOptions, queryOptions } from "@tanstack/react-query";
import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { cacheResponse } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { refreshQueries } from "@/foundation/query/single-query";
import type { WorkflowListParams } from "./workflow-query-string";
import { workflowListItemQuery } from "./workflows.get";
import { workflowsClient } from "./workflows.instance";
import { workflowsKeys } from "./workflows.keys";
import { workflowsSummaryQuery } from "./workflows.summary";
import { type WorkflowsPage, WorkflowTriggerType } from "./workflows-api.types";

/** Caches each record of the page by itself, and returns their IDs. */
const fetchIds = (params?: WorkflowListParams): Promise<WorkflowsPage<string>> =>
  cacheResponse(unwrap(workflowsClient().list(params)), ({ data, pagination }) => {
    for (const workflow of data) workflowListItemQuery.set(workflow.id, workflow);
    return { data: data.map(({ id }) => id), pagination };
  });

async function fetchAllPages<Item>(fetchPage: (page: number) => Promise<WorkflowsPage<Item>>) {
  const items: Item[] = [];
  let pageCount = 1;
  // Pages load one after another, because the answers tell how many there are. The count starts at
  // 1 so that the first page is requested; with a total of 3, pages 2 and 3 follow, and with 0 the
  // loop ends.
  for (let page = 1; page <= pageCount; page++) {
    const { data, pagination } = await fetchPage(page);
    items.push(...data);
    pageCount = pagination.total_pages;
  }
  return { items, pageCount };
}

export const getWorkflowsPageOptions = (params?: WorkflowListParams) =>
  queryOptions({ queryKey: workflowsKeys.list(params), queryFn: () => fetchIds(params), ...FRESHNESS.minute });

/**
 * `page` is dropped since the query sets it itself. With nothing else left the key gets undefined,
 * so `{ page: 2 }` and no argument share one entry.
 */
export const getInfiniteWorkflowsOptions = ({ page: _, ...params }: WorkflowListParams = {}) =>
  infiniteQueryOptions({
    ...FRESHNESS.minute,
    queryKey: workflowsKeys.infiniteList(Object.keys(params).length > 0 ? params : undefined),
    queryFn: ({ pageParam }) => fetchIds({ ...params, page: pageParam }),
    initialPageParam: 1,
    // Undefined tells TanStack Query that no page follows: 2 of 3 gives 3, 3 of 3 gives undefined.
    getNextPageParam: ({ pagination: { current_page, total_pages } }) =>
      current_page < total_pages ? current_page + 1 : undefined,
  });

export const getAllWorkflowsOptions = (params?: WorkflowListParams) =>
  queryOptions({
    queryKey: workflowsKeys.allPages(params),
    ...FRESHNESS.minute,
    async queryFn() {
      // `page` comes after the spread, so it overrides one in `params`.
      const { items, pageCount } = await fetchAllPages((page) => fetchIds({ ...params, page }));
      return { ids: items, requiredMultiplePages: pageCount > 1 };
    },
  });

const AI_AGENT_SKILLS: WorkflowListParams = {
  size: 100,
  filter: [{ field: "trigger.type", operator: "eq", value: WorkflowTriggerType.AiAgent }],
};

/** The custom skills of all AI agents, as records. @public */
export const aiAgentWorkflowsOptions = queryOptions({
  queryKey: workflowsKeys.chatSkillsList,
  ...FRESHNESS.minute,
  // Calls the client directly, as `fetchIds` would return IDs in place of records.
  queryFn: async () =>
    (await fetchAllPages((page) => unwrap(workflowsClient().list({ ...AI_AGENT_SKILLS, page })))).items,
});

/** Invalidates the lists and their summary. Never rejects: a failed refetch shows in its own query. */
export async function invalidateWorkflowLists(): Promise<void> {
  // The summary lies outside the prefix `lists`, so it needs its own call.
  await Promise.all([
    workflowsSummaryQuery.invalidate(),
    refreshQueries({ queryKey: workflowsKeys.lists }).catch(noop),
  ]);
}
