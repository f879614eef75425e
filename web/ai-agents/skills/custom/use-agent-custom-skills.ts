/*
 * Loads the custom skills of one agent page by page, and can prefetch them with the same options.
 * The pages are flattened to ids, useCachedEntities turns these into workflows, and the result is
 * sorted before it goes to the views together with the query's state.
 */
import { useInfiniteQuery } from "@tanstack/react-query";
import { uniq } from "es-toolkit";
import { useCachedEntities } from "@/foundation/query/hooks";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useNextPage } from "@/foundation/query/use-next-page";
import type { WorkflowListParams } from "@/services/workflows/workflow-query-string";
import { WorkflowSortField, workflowsKeys } from "@/services/workflows/workflows.keys";
import { getInfiniteWorkflowsOptions } from "@/services/workflows/workflows.list";
import { type Workflow, WorkflowTriggerType } from "@/services/workflows/workflows-api.types";

const getOptions = (agentId: string) => {
  // A draft with a related workflow fails both branches of the "or" and is left out; a draft
  // without one passes the second branch and is listed.
  const params: WorkflowListParams = {
    filter: [
      { field: "trigger.type", operator: "eq", value: WorkflowTriggerType.AiAgent },
      { field: "trigger.ai_agent_id", operator: "eq", value: agentId },
      // Without the pending edits: their published skills represent them.
      {
        operator: "or",
        filters: [
          { field: "draft", operator: "eq", value: false },
          { field: "related_workflow_id", operator: "eq", value: null },
        ],
      },
    ],
    order: "desc",
    order_by: WorkflowSortField.CreatedAt,
  };
  return getInfiniteWorkflowsOptions(params);
};

/** Fetches them anew, since no push tells of changes. */
export function prefetchAgentCustomSkills(agentId: string): void {
  void queryClient().prefetchInfiniteQuery({ ...getOptions(agentId), staleTime: 0 });
}

/** The skills that were made for one AI agent, newest first. */
export function useAgentCustomSkills({ agentId, enabled = true }: { agentId: string; enabled?: boolean }) {
  // Without an agent id nothing is fetched, and the result is an empty list with a total of 0.
  const query = useInfiniteQuery({
    ...getOptions(agentId),
    enabled: enabled && agentId !== "",
  });
  const { data, isLoading, isError, hasNextPage, isFetchingNextPage, isFetchNextPageError } = query;
  // Pages are fetched at different times, so an entry can move from one to the next and turn up
  // twice; the rows need unique keys.
  const ids = uniq(data?.pages.flatMap((page) => page.data) ?? []);
  const workflows = useCachedEntities<Workflow>(ids, workflowsKeys.listItem);
  // toSorted makes a copy and leaves the array from the cache hook as it is. isLoadError is true
  // only when there is nothing to show: a failed refetch keeps the earlier data and doesn't count.
  return {
    workflows: workflows.toSorted((a, b) => Date.parse(b.created_at) - Date.parse(a.created_at)),
    total: data?.pages[0]?.pagination.total ?? 0,
    isLoading,
    isLoadError: isError && !data,
    hasNextPage,
    isFetchingNextPage,
    isFetchNextPageError,
    fetchNextPage: useNextPage(query, workflows.length),
    refetch: () => void query.refetch(),
  };
}
