import { createFaults, type Faults } from "./faults";
import { createPushes, type Pushes } from "./pushes";
import { createTrafficLog, type TrafficLog } from "./traffic-log";
import type { AreaState, SampleOptions, Workspace } from "./workspace";

/** What all services of one sandbox share. Areas add their fields in their `*.state.ts` modules. */
export interface Backend {
  /** Replaced by every reset, so don't keep it beyond a request. */
  workspace: Workspace;
  reset: (options: SampleOptions) => void;
  pushes: Pushes;
  faults: Faults;
  log: TrafficLog;
}

export function createBackend(areas: AreaState<object>[]): Backend {
  function createWorkspace(options: SampleOptions): Workspace {
    const workspace: Workspace = Object.assign({ options }, ...areas.map((area) => area.createSample(options)));
    for (const area of areas) area.populate?.(workspace);
    return workspace;
  }

  const shared = {
    workspace: createWorkspace({}),
    reset(options) {
      backend.workspace = createWorkspace(options);
    },
    pushes: createPushes(),
    faults: createFaults(),
    log: createTrafficLog(),
  } satisfies Partial<Backend>;
  const backend: Backend = Object.assign(shared, ...areas.map((area) => area.createLive?.()));
  return backend;
}
