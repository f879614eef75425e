/*
 * Carries out the steps of a skill in the background and keeps a record of the run in the
 * workspace. Each step waits for its turn, goes to the external tasks first and, if they don't
 * take it, to the caller's runTask. The run's status and the workflow's counters change together
 * at the end, either in complete or in fail.
 */
import type { Workflow, WorkflowExecution, WorkflowTask } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import { newId } from "../../core/ids";
import { later } from "../../core/later";
import { type ServiceError, toServiceError } from "../../core/service-error";
import { runExternalTask } from "../skill-builder/external-tasks";

const STEP_DURATION = 500;

export interface SkillRun extends WorkflowExecution {
  workflow_id: string;
  started_at: string;
  /** What it runs on, such as a ticket's subject. */
  subject: string;
}

interface SkillSteps {
  /** Throws when the step can't be done. */
  runTask: (task: WorkflowTask, executionId: string) => void;
  onCompleted: (executionId: string) => void;
  onFailed?: (error: ServiceError) => void;
}

/** Runs the steps one after another in the background. A failed step ends the run; the earlier ones stay done. */
export function runSkill(backend: Backend, workflow: Workflow, subject: string, steps: SkillSteps): string {
  const run: SkillRun = {
    id: newId(),
    workflow_id: workflow.id,
    status: "pending",
    started_at: new Date().toISOString(),
    subject,
    data: { tasks: [] },
  };
  // The run is stored before its first step, so it can be seen as pending while the same object is
  // filled in.
  backend.workspace.workflowExecutions.push(run);
  const { tasks } = workflow.definition;

  function fail(error: unknown): void {
    run.status = "failed";
    workflow.executions.failed++;
    steps.onFailed?.(toServiceError(error));
  }

  function complete(): void {
    // Comes before the counting because the last step's try block still surrounds this call. An
    // error thrown here goes to fail, and the run isn't counted as completed too.
    steps.onCompleted(run.id);
    run.status = "succeeded";
    workflow.executions.completed++;
  }

  function runStep(index: number): void {
    const task = tasks[index];
    if (!task) {
      complete();
      return;
    }
    const step: SkillRun["data"]["tasks"][number] = {
      referenceTaskName: task.taskReferenceName,
      status: "IN_PROGRESS",
    };
    run.data.tasks.push(step);
    later(backend, STEP_DURATION, () => {
      try {
        if (!runExternalTask(backend.workspace, task)) steps.runTask(task, run.id);
        step.status = "COMPLETED";
        runStep(index + 1);
      } catch (error) {
        step.status = "FAILED";
        fail(error);
      }
    });
  }
  // Without tasks the run completes right here, before the caller has the ID.
  runStep(0);
  return run.id;
}
