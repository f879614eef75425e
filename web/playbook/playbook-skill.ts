/*
 * Maps a workflow of the API to the shape that the playbook's rows, switch and analytics work
 * with. The rules for drafts and for the reasons of inactivity are applied once here, so the
 * callers read plain flags.
 */
import { type Workflow, WorkflowInactivityReason, WorkflowTriggerType } from "@/services/workflows/workflows-api.types";

/** A custom skill belongs to an AI agent, a workflow to the workspace. */
export const PlaybookSkillKind = { Workflow: "workflow", CustomSkill: "custom-skill" } as const;
/**
 * The union of the object's values; a kind added to the object joins this type by itself.
 */
export type PlaybookSkillKind = (typeof PlaybookSkillKind)[keyof typeof PlaybookSkillKind];

/** A workflow as the playbook shows it. */
export interface PlaybookSkill {
  id: string;
  kind: PlaybookSkillKind;
  name: string;
  /** It has changes that aren't published. */
  isDraft: boolean;
  /** It was never published. */
  isPureDraft: boolean;
  isActive: boolean;
  /**
   * Can't be true together with isOwnerRemoved, as both are read from the one inactivity reason.
   */
  needsSetup: boolean;
  isOwnerRemoved: boolean;
  /**
   * Counts completed executions, not failed ones; 0 if the workflow carries no executions.
   */
  runs: number;
  createdAt: string;
  updatedAt: string;
  createdBy: string;
  /**
   * Undefined for a workflow of the workspace.
   */
  aiAgentId?: string;
}

export function toPlaybookSkill(workflow: Workflow): PlaybookSkill {
  const isCustom = workflow.trigger.type === WorkflowTriggerType.AiAgent;
  // With draft false and the related workflow "w2", isDraft is true and isPureDraft false. With
  // draft true and no related workflow, both are true.
  return {
    id: workflow.id,
    kind: isCustom ? PlaybookSkillKind.CustomSkill : PlaybookSkillKind.Workflow,
    name: workflow.name,
    isDraft: workflow.draft || Boolean(workflow.related_workflow_id),
    isPureDraft: workflow.draft && !workflow.related_workflow_id,
    isActive: workflow.active,
    needsSetup: workflow.inactivity_reason === WorkflowInactivityReason.MissingCredentials,
    isOwnerRemoved: workflow.inactivity_reason === WorkflowInactivityReason.OwnerRemoved,
    runs: workflow.executions?.completed ?? 0,
    createdAt: workflow.created_at,
    updatedAt: workflow.updated_at,
    createdBy: workflow.created_by,
    aiAgentId: isCustom ? workflow.trigger.ai_agent_id : undefined,
  };
}
