import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import type { HttpTaskTrial } from "./http-tasks.types";
import { workflowsClient } from "./workflows.instance";

/** Sends the request once, as a run of the workflow would. Its headers may hold the keys of another system. */
export const useTryHttpTask = createMutationHook({
  hasSecret: true,
  mutationFn: (trial: HttpTaskTrial) => unwrap(workflowsClient().tryHttpTask(trial)),
});
