/*
 * Provides the trigger of skills started by hand on a selected ticket, and turns action steps into
 * workflow tasks.
 */
import {
  WorkflowExecutionScope,
  type WorkflowTask,
  WorkflowTaskType,
  WorkflowTriggerType,
} from "./workflows-api.types";

export const TICKET_SKILL_TRIGGER = {
  type: WorkflowTriggerType.ManualOnly,
  execution_scope: WorkflowExecutionScope.ForSelectedTicket,
};

/**
 * The position, from 1, keeps reference names unique when an action is repeated.
 */
export const toSkillTasks = (...steps: [action: string, params?: Record<string, unknown>][]): WorkflowTask[] =>
  steps.map(([name, params], index) => ({
    name,
    taskReferenceName: `${name.toLowerCase()}_${index + 1}`,
    type: WorkflowTaskType.Simple,
    inputParameters: { params },
  }));
