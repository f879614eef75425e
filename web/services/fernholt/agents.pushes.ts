/*
 * Connects pushed changes of agent records to the handlers that write them to the caches.
 */
import { cacheCreatedAgent } from "./agents.create";
import { removeDeletedAgent } from "./agents.delete";
import { applyAgentUpdate } from "./agents.update";
import { followRecords } from "./ticket-pushes";

followRecords("agents", {
  set: applyAgentUpdate,
  // A pushed agent may also have given a cached account a new role, so that is added too.
  add: (agent) => cacheCreatedAgent(agent, { withAccountRole: true }),
  remove: removeDeletedAgent,
});
