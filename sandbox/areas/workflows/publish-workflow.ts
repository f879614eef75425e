/*
 * Lets a published skill go on unchanged while its edits gather in a separate draft. The two refer
 * to each other by `related_workflow_id`: saving finds or creates the draft through it, and
 * publishing copies the content back, cuts the link and removes the draft. A skill that was never
 * published has no such partner and is switched from draft to active itself. Both functions change
 * the workspace's own records.
 */
import { pick } from "es-toolkit";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { newId } from "../../core/ids";
import { conflict } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { getStepDetails } from "../skill-builder/step-questions";

/**
 * What publishing copies from a draft. The published skill's id, trigger and run counts stay its
 * own.
 */
const CONTENT = ["name", "description", "definition"] as const;
type Content = Pick<Workflow, (typeof CONTENT)[number]>;

const findRelated = ({ workflows }: Workspace, { related_workflow_id }: Workflow) =>
  workflows.find(({ id }) => id === related_workflow_id);

/** Returns the draft that holds the changes. A published skill gets one for them. */
export function saveWorkflow(workspace: Workspace, workflow: Workflow, content: Content): Workflow {
  let draft = workflow.draft ? workflow : findRelated(workspace, workflow);
  if (!draft) {
    draft = {
      ...workflow,
      id: newId(),
      draft: true,
      active: false,
      related_workflow_id: workflow.id,
      executions: { completed: 0, failed: 0 },
    };
    workflow.related_workflow_id = draft.id;
    workspace.workflows.push(draft);
  }
  return Object.assign(draft, content, { updated_at: new Date().toISOString() });
}

/** Returns the published skill. A draft of one replaces its content and is gone. */
export function publishWorkflow(workspace: Workspace, draft: Workflow): Workflow {
  if (!draft.draft) throw conflict("The skill has no changes to publish");
  const missing = getStepDetails(workspace, draft).find(({ isMissing }) => isMissing);
  if (missing) throw conflict(`A step still needs details: ${missing.text}`);
  const updated_at = new Date().toISOString();
  const published = findRelated(workspace, draft);
  if (!published) return Object.assign(draft, { draft: false, active: true, updated_at });
  workspace.workflows = workspace.workflows.filter((workflow) => workflow !== draft);
  // Without a revision so far it becomes 1, from 1 it becomes 2.
  const revision = (published.revision ?? 0) + 1;
  return Object.assign(published, pick(draft, CONTENT), { related_workflow_id: null, revision, updated_at });
}
