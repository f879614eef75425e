/*
 * Turns the steps recorded in an execution into a display state for each action of a skill. A
 * task's status is found by its reference name and mapped through one table; the list version also
 * picks the action to show as loading between steps.
 */
import {
  WorkflowTaskStatus as Status,
  type WorkflowExecution,
  type WorkflowTask,
} from "@/services/workflows/workflows-api.types";

export const TicketSkillActionState = {
  Default: "default",
  Loading: "loading",
  Completed: "completed",
  Error: "error",
} as const;
export type TicketSkillActionState = (typeof TicketSkillActionState)[keyof typeof TicketSkillActionState];

const { Default, Loading, Completed, Error: Failed } = TicketSkillActionState;

const STATES: Record<Status, TicketSkillActionState> = {
  [Status.Completed]: Completed,
  [Status.InProgress]: Loading,
  [Status.Canceled]: Failed,
  [Status.CompletedWithError]: Failed,
  [Status.Failed]: Failed,
  [Status.FailedWithTerminalErrors]: Failed,
  [Status.TimedOut]: Failed,
  [Status.NotExecuted]: Default,
  [Status.Scheduled]: Default,
  [Status.Skipped]: Default,
};

/** After these no further action starts. */
const STOPPING: Status[] = [Status.Canceled, Status.Failed, Status.FailedWithTerminalErrors, Status.TimedOut];

/**
 * A retried task has several entries, of which the last counts. Without an execution or an entry,
 * the task reads as not executed.
 */
const getStatus = (task: WorkflowTask, execution?: WorkflowExecution): Status =>
  execution?.data.tasks.findLast((step) => step.referenceTaskName === task.taskReferenceName)?.status ??
  Status.NotExecuted;

export const getTicketSkillActionState = (task: WorkflowTask, execution?: WorkflowExecution) =>
  STATES[getStatus(task, execution)];

/** Between two steps the execution reports none as in progress, so the next one is shown as loading. */
export function getTicketSkillActionStates(
  tasks: WorkflowTask[],
  execution: WorkflowExecution | undefined,
  isRunning: boolean,
): TicketSkillActionState[] {
  const statuses = tasks.map((task) => getStatus(task, execution));
  const isBetweenSteps =
    isRunning && !statuses.some((status) => status === Status.InProgress || STOPPING.includes(status));
  // In a running execution, completed and not executed give next = 1, hence completed and loading.
  // If nothing is left to start, -1 matches no index.
  const next = isBetweenSteps
    ? statuses.findIndex((status) => status === Status.NotExecuted || status === Status.Scheduled)
    : -1;
  return statuses.map((status, index) => (index === next ? Loading : STATES[status]));
}
