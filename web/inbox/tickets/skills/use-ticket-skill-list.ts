/*
 * Loads the active ticket skills by name together with the task catalogue, and treats the two
 * queries as one. The list is loading while either is pending or fetching, and has failed when
 * either did and both are at rest.
 */
import { useQuery } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { useCachedEntities } from "@/foundation/query/hooks";
import { catalogueQuery } from "@/services/workflows/items.get";
import { TICKET_SKILL_TRIGGER } from "@/services/workflows/ticket-skill-definition";
import type { WorkflowFilterExpression } from "@/services/workflows/workflow-query-string";
import { workflowQuery } from "@/services/workflows/workflows.get";
import { WorkflowSortField, workflowsKeys } from "@/services/workflows/workflows.keys";
import { getAllWorkflowsOptions } from "@/services/workflows/workflows.list";
import type { Workflow } from "@/services/workflows/workflows-api.types";

/**
 * Leaves out `active`, so that a caller can also count skills that are switched off.
 */
export const TICKET_SKILLS_FILTER: WorkflowFilterExpression = [
  { field: "trigger.type", operator: "eq", value: TICKET_SKILL_TRIGGER.type },
  { field: "trigger.execution_scope", operator: "eq", value: TICKET_SKILL_TRIGGER.execution_scope },
  { field: "draft", operator: "eq", value: false },
];

const listOptions = getAllWorkflowsOptions({
  filter: [...TICKET_SKILLS_FILTER, { field: "active", operator: "eq", value: true }],
  order_by: WorkflowSortField.Name,
  order: "asc",
  size: 100,
});

/** The skills that can run on a ticket, with the catalogue that names their actions. */
export function useTicketSkillList(enabled: boolean, onError?: () => void) {
  const list = useQuery({ ...listOptions, enabled });
  const catalogue = catalogueQuery.useQuery({ kind: "task", includeHidden: true }, { enabled });
  const skills = useCachedEntities<Workflow>(list.data?.ids, workflowsKeys.listItem);
  // Fetching counts too, so the skeleton returns during a refetch and an earlier error is hidden
  // until it ends.
  const shouldShowSkeleton = [list, catalogue].some((query) => query.isPending || query.isFetching);
  const isError = !shouldShowSkeleton && (list.isError || catalogue.isError);

  const reportError = useEffectEvent(() => onError?.());
  // `isError` turns false during a refetch, so a second failure shows the toast again. The
  // callback isn't a dependency, so passing a new function on each render doesn't repeat it.
  useEffect(() => {
    if (!enabled || !isError) return;
    showToast({ kind: "error", content: "Couldn't load skills." });
    reportError();
  }, [enabled, isError]);

  /** No push reports a changed skill. */
  async function refetchSkills(): Promise<void> {
    // With `cancelRefetch: false` a request already under way is joined instead of being
    // restarted.
    if (!catalogue.data) void catalogue.refetch({ cancelRefetch: false });
    const { data } = await list.refetch({ cancelRefetch: false });
    for (const id of data?.ids ?? []) void workflowQuery.invalidate(id);
  }

  return { skills, shouldShowSkeleton, isError, refetchSkills };
}
