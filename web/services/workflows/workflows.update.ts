/*
 * Creates, activates and deletes workflows, and brings the cache in line afterwards. Each write
 * waits for the service first, so a failure leaves the cache untouched; then single entries are
 * patched or removed, and lastly the lists and summaries are invalidated.
 */
import { omit } from "es-toolkit";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { type Attempt, createOnce } from "@/foundation/http/create-once";
import { patchQuery } from "@/foundation/query/cache-writes";
import { queryClient } from "@/foundation/query/query-client.instance";
import { invalidateQuery } from "@/foundation/query/single-query";
import { workflowListItemQuery } from "./workflows.get";
import { workflowsClient } from "./workflows.instance";
import { workflowsKeys } from "./workflows.keys";
import { invalidateWorkflowLists } from "./workflows.list";
import { chatSkillsSummaryQuery } from "./workflows.summary";
import type { NewWorkflow, SkillDraft, Workflow } from "./workflows-api.types";

interface WriteOptions {
  /** With false, resolves before the lists and summaries have been refetched. */
  awaitInvalidation?: boolean;
}

async function invalidateOverviews({ awaitInvalidation = true }: WriteOptions = {}): Promise<void> {
  const refetches = [
    invalidateWorkflowLists(),
    chatSkillsSummaryQuery.invalidate(),
    invalidateQuery(workflowsKeys.chatSkillsList),
  ];
  // The refetches have already started at this point; the option decides just whether to wait for
  // them.
  if (awaitInvalidation) await Promise.all(refetches);
}

function patchWorkflow(id: string, patch: (workflow: Workflow) => Workflow): void {
  // A workflow may be cached under both keys, and patching one would leave the other outdated.
  for (const key of [workflowsKeys.get(id), workflowsKeys.listItem(id)]) patchQuery(key, patch);
}

async function fetchNamesakes({ name }: NewWorkflow): Promise<Workflow[]> {
  const filter = [{ field: "name", operator: "eq", value: name } as const];
  return (await unwrap(workflowsClient().list({ size: 100, filter }))).data;
}

/**
 * Names needn't be unique, so a namesake alone doesn't show that an earlier attempt succeeded.
 * `getMark` collects the ids that exist, and `find` picks a namesake not among them: with `a` and
 * `b` noted, and `a`, `b` and `c` present later, it returns `c`.
 */
const createOrFind = createOnce({
  create: (fields: NewWorkflow) => unwrap(workflowsClient().create(fields)),
  getMark: async (fields) => (await fetchNamesakes(fields)).map(({ id }) => id),
  find: async (fields, earlierIds) => (await fetchNamesakes(fields)).find(({ id }) => !earlierIds.includes(id)),
  update: ({ id }) => unwrapDeletion(workflowsClient().delete(id)),
});

/**
 * The default `attempt` is a new object for each call, so a caller that repeats a request must
 * keep one and pass it again.
 */
export async function createWorkflow(
  fields: NewWorkflow | SkillDraft,
  { attempt = { current: undefined }, ...options }: WriteOptions & { attempt?: Attempt } = {},
): Promise<Workflow> {
  // The service saves a conversation's skill once, however often it is asked.
  const workflow = await ("session_id" in fields
    ? unwrap(workflowsClient().create(fields))
    : createOrFind(fields, attempt));
  await invalidateOverviews(options);
  return workflow;
}

export async function toggleWorkflowActivation(
  { id, active }: Pick<Workflow, "id" | "active">,
  options?: WriteOptions,
): Promise<void> {
  await unwrap(workflowsClient().toggleActivation(id, active));
  patchWorkflow(id, (workflow) => ({ ...workflow, active }));
  await invalidateOverviews(options);
}

export async function deleteWorkflow({
  id,
  related_workflow_id,
}: Pick<Workflow, "id" | "related_workflow_id">): Promise<void> {
  await unwrapDeletion(workflowsClient().delete(id));
  // The key is a prefix, so the workflow's cached runs go too.
  queryClient().removeQueries({ queryKey: workflowsKeys.get(id) });
  // The list entry has a key outside that prefix and must be removed separately.
  workflowListItemQuery.remove(id);
  // The counterpart stays, but its link would point to a deleted workflow.
  if (related_workflow_id) patchWorkflow(related_workflow_id, (related) => omit(related, ["related_workflow_id"]));
  await invalidateOverviews();
}
