/*
 * Turns the workflow named in the URL into the few fields that the creator's bar and layout need.
 * It combines the workflow with the current account and the right to manage agents, from which
 * ownership and editing follow. A new workflow gets fixed values instead.
 */
import { useParams } from "react-router";
import { accountQuery } from "@/services/accounts/accounts.get";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { workflowQuery } from "@/services/workflows/workflows.get";
import type { Workflow } from "@/services/workflows/workflows-api.types";

/** What the creator's bar shows of its workflow. */
export interface CreatorWorkflow {
  name: string;
  status: "published" | "withDraft" | "draft";
  readonly: boolean;
  canEdit: boolean;
  isOwner: boolean;
  isActive: boolean;
  /** It has never been published. */
  isFirstTimePublish: boolean;
  isPublishing: boolean;
  isSaving: boolean;
  lastSavedAt?: string;
  isSaved: boolean;
}

const NEW_WORKFLOW: CreatorWorkflow = {
  name: "New workflow",
  status: "draft",
  readonly: false,
  canEdit: true,
  isOwner: true,
  isActive: false,
  isFirstTimePublish: true,
  isPublishing: false,
  isSaving: false,
  isSaved: false,
};

function getStatus({ draft, related_workflow_id }: Workflow): CreatorWorkflow["status"] {
  // Comes first because a related workflow outweighs the draft flag: a draft with one is
  // `withDraft`, and for the same reason not a first publishing.
  if (related_workflow_id) return "withDraft";
  return draft ? "draft" : "published";
}

/** Returns nothing while the workflow loads. Throws if it can't be loaded. */
export function useCreatorWorkflow(): CreatorWorkflow | undefined {
  const { id = "new" } = useParams();
  const isNew = id === "new";
  // There is nothing to fetch for `new`, but the hook must still be called at each render.
  const { data: workflow, error } = workflowQuery.useQuery(id, { enabled: !isNew });
  const { data: account } = accountQuery.useQuery();
  const canManage = useCanManageAiAgents();
  if (isNew) return NEW_WORKFLOW;
  // Has to precede the next check, which would take a failed workflow for one that is still
  // loading.
  if (error) throw error;
  // Ownership can't be told without the account, so it is awaited too.
  if (!workflow || !account) return;
  const isOwner = workflow.created_by === account.account_id;
  const canEdit = isOwner || canManage;
  return {
    name: workflow.name,
    status: getStatus(workflow),
    readonly: !canEdit,
    canEdit,
    isOwner,
    isActive: workflow.active,
    isFirstTimePublish: workflow.draft && !workflow.related_workflow_id,
    isPublishing: false,
    isSaving: false,
    lastSavedAt: workflow.updated_at,
    isSaved: true,
  };
}
