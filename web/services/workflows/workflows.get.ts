import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { workflowsClient } from "./workflows.instance";
import { workflowsKeys } from "./workflows.keys";

const fetch = (id: string) => unwrap(workflowsClient().get(id));

export const workflowQuery = createEntityQuery({ getKey: workflowsKeys.get, fetch, freshness: "minute" });

/** A workflow as the lists have brought it. */
export const workflowListItemQuery = createEntityQuery({
  getKey: (id: string) => workflowsKeys.listItem(id),
  fetch,
  freshness: "listed",
});

export const workflowExecutionQuery = createEntityQuery({
  getKey: ({ workflowId, executionId }: { workflowId: string; executionId: string }) =>
    workflowsKeys.execution(workflowId, executionId),
  fetch: ({ workflowId, executionId }) => unwrap(workflowsClient().getExecution(workflowId, executionId)),
  freshness: "fixed",
});

/** The workflow that did something in the past, for its name; undefined once it has been deleted. A thread has many. */
export const usePastWorkflow = (id: string) =>
  workflowQuery.useQuery(id, { retry: false, retryOnMount: false, refetchOnWindowFocus: false }).data;
