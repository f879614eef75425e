import { createPushes, type Pushes } from "./pushes";
import { createSampleWorkspace, type SampleSize } from "./sample/sample-workspace";
import type { Workspace } from "./workspace.types";

export interface State {
  /** Replaced by every reset, so read it anew for each request. */
  workspace: Workspace;
  pushes: Pushes;
}

export const createState = (): State => ({ workspace: createSampleWorkspace(), pushes: createPushes() });

export function resetWorkspace(state: State, size?: SampleSize): void {
  state.workspace = createSampleWorkspace(size);
}
