/*
 * Checks how the attempts recorded for a skill's first step, together with whether the run is
 * still going, turn into the states shown for its two actions.
 */
import { expect, test } from "vitest";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import { toSkillTasks } from "@/services/workflows/ticket-skill-definition";
import type { WorkflowTaskStatus } from "@/services/workflows/workflows-api.types";
import { getTicketSkillActionStates } from "./action-states";

const tasks = toSkillTasks([FernholtActionKey.AddTags], [FernholtActionKey.SummarizeTicket]);

test.each<[WorkflowTaskStatus[], boolean, string[]]>([
  [[], false, ["default", "default"]],
  [[], true, ["loading", "default"]],
  [["FAILED", "COMPLETED"], true, ["completed", "loading"]],
  [["COMPLETED_WITH_ERRORS"], true, ["error", "loading"]],
  [["TIMED_OUT"], true, ["error", "default"]],
])("the first step's attempts %j, running %s", (attempts, isRunning, states) => {
  // All statuses go to the same step, in order, so FAILED followed by COMPLETED stands for a
  // retry, and the last entry decides.
  const steps = attempts.map((status) => ({ referenceTaskName: tasks[0]?.taskReferenceName ?? "", status }));
  expect(getTicketSkillActionStates(tasks, { id: "1", status: "pending", data: { tasks: steps } }, isRunning)).toEqual(
    states,
  );
});
