import { WorkflowInactivityReason } from "@/services/workflows/workflows-api.types";
import type { Workspace } from "../../core/workspace";

/** Those of a step's parameters that name records of the workspace. */
interface NamedRecords {
  target?: { team_id?: number };
  assignment?: { team?: { ID: string }; agent?: { ID?: string } | null };
  followers?: string[];
  tag_ids?: string[];
}

/** Takes a record that is deleted out of the steps that name it, which would fail from then on. */
export function changeSteps({ workflows }: Workspace, change: (params: NamedRecords) => void): void {
  for (const { definition } of workflows)
    for (const { inputParameters } of definition.tasks) change((inputParameters?.params ?? {}) as NamedRecords);
}

/** A skill acts on behalf of its owner. Without one it is switched off, and stays so. */
export function deactivateSkillsOf({ workflows }: Workspace, accountId: string): void {
  const inactivity_reason = WorkflowInactivityReason.OwnerRemoved;
  for (const workflow of workflows)
    if (workflow.created_by === accountId) Object.assign(workflow, { active: false, inactivity_reason });
}
