/*
 * Defines the workflow part of a workspace: its fields, its empty start and its sample content.
 * The module declaration merges the fields into `Workspace`, which lets other areas read them with
 * their types.
 */
import type { NewWorkflow, Workflow } from "@/services/workflows/workflows-api.types";
import type { AreaState } from "../../core/workspace";
import type { SkillRun } from "./run-skill";
import { createSampleRuns, createSampleWorkflows } from "./sample-workflows";

interface WorkflowsData {
  workflows: Workflow[];
  /** Oldest first. */
  workflowExecutions: SkillRun[];
}

declare module "../../core/workspace" {
  interface Workspace extends WorkflowsData {}
}

/**
 * `fields` is spread last, so a `draft: true` in it replaces the default false.
 */
export const createWorkflow = (id: string, fields: NewWorkflow, ownerId: string, date: string): Workflow => ({
  id,
  revision: 1,
  active: false,
  draft: false,
  created_at: date,
  updated_at: date,
  created_by: ownerId,
  executions: { completed: 0, failed: 0 },
  ...fields,
});

export const state: AreaState<WorkflowsData> = {
  createSample: () => ({ workflows: [], workflowExecutions: [] }),
  populate(workspace) {
    // A new workspace keeps the empty lists from `createSample`.
    if (workspace.options.isNew) return;
    workspace.workflows = createSampleWorkflows(workspace);
    // Needs the workflows assigned just above, since the sample runs are built from them.
    workspace.workflowExecutions = createSampleRuns(workspace.workflows);
  },
};
