/*
 * Subscribes to pushed agent records, so that agents added, changed or removed elsewhere also
 * reach the caches here.
 */
import { followRecords } from "../socket/ticket-pushes";
import { cacheCreatedAgent } from "./agents.create";
import { removeDeletedAgent } from "./agents.delete";
import { applyAgentUpdate } from "./agents.update";

followRecords("agents", {
  set: applyAgentUpdate,
  add: (agent) => cacheCreatedAgent(agent, { withAccountRole: true }),
  remove: removeDeletedAgent,
});
