import { createFaults, type Faults } from "./control/faults";
import { createTrafficLog, type TrafficLog } from "./control/traffic-log";
import { createSignIns, type SignIns } from "./services/accounts/sign-ins";
import type { HelpDeskConnection } from "./services/fernholt/fernholt-socket";
import { createState, type State } from "./workspace/state";

/** What all services share: the workspace, who is signed in, and the disturbances that tests ask for. */
export interface Backend extends State {
  signIns: SignIns;
  faults: Faults;
  log: TrafficLog;
  /** The open connections to the help desk, by the id that requests name them with. */
  connections: Map<string, HelpDeskConnection>;
}

export const createBackend = (): Backend => ({
  ...createState(),
  signIns: createSignIns(),
  faults: createFaults(),
  log: createTrafficLog(),
  connections: new Map(),
});
