/*
 * Turns a builder conversation into a stored workflow, as a draft or as an active skill. The
 * session remembers the workflow's id, which is what links later saves to the first one.
 */
import type { SkillDraft, Workflow } from "@/services/workflows/workflows-api.types";
import { newId } from "../../core/ids";
import { conflict, found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { isComplete, toWorkflowPlan } from "./builder-conversation";

/** Saves the skill that a conversation has planned. Saving it again changes the same skill. */
export function saveSkill(workspace: Workspace, { session_id, draft }: SkillDraft, ownerId: string): Workflow {
  const candidate = workspace.builderSessions.get(session_id);
  // Somebody else's session is treated like one that doesn't exist.
  const session = found(candidate?.ownerId === ownerId ? candidate : undefined, "Session");
  if (!draft && !isComplete(session)) throw conflict("The skill isn't complete yet");
  const updated_at = new Date().toISOString();
  // A draft may be incomplete and is never active. `revision`, `created_at` and the execution
  // counts aren't in here, so saving again leaves them alone.
  const fields = { ...toWorkflowPlan(session), description: session.description, updated_at, draft, active: !draft };
  const saved = workspace.workflows.find(({ id }) => id === session.workflowId);
  if (saved) return Object.assign(saved, fields);
  const workflow: Workflow = {
    id: newId(),
    revision: 1,
    source: { type: "skill_builder" },
    created_at: updated_at,
    created_by: ownerId,
    executions: { completed: 0, failed: 0 },
    ...fields,
  };
  session.workflowId = workflow.id;
  workspace.workflows.push(workflow);
  return workflow;
}
