import { createEmitter, type Emitter } from "@/foundation/events/emitter";
import type { HelpDeskEvents } from "./help-desk/help-desk.types";
import { createPushes, type Pushes } from "./pushes";
import { createSampleWorkspace, type SampleOptions } from "./sample/sample-workspace";
import type { Workspace } from "./workspace.types";

export interface State {
  /** Replaced by every reset, so read it anew for each request. */
  workspace: Workspace;
  pushes: Pushes;
  helpDeskEvents: Emitter<HelpDeskEvents>;
  /** The agent behind each open connection. */
  connected: Map<string, string>;
}

export const createState = (): State => ({
  workspace: createSampleWorkspace(),
  pushes: createPushes(),
  helpDeskEvents: createEmitter(),
  connected: new Map(),
});

export function resetWorkspace(state: State, options?: SampleOptions): void {
  state.workspace = createSampleWorkspace(options);
}
