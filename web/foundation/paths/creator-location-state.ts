/** What the history entries of the workflow creator hold. */
export interface CreatorLocationState {
  /** The initial content of a new workflow. It is kept across navigations within the creator. */
  workflowSeed?: unknown;
  /** The screen was opened from another creator screen, so closing it navigates back. */
  canReturn?: boolean;
  /** The editor's selection, passed along when navigating to the runs. */
  selection?: unknown;
}

type State = CreatorLocationState | null | undefined;

export function keepWorkflowSeed(state: State): CreatorLocationState | undefined {
  return state?.workflowSeed ? { workflowSeed: state.workflowSeed } : undefined;
}

export function withCreatorReturn(state: State): CreatorLocationState {
  return { ...keepWorkflowSeed(state), canReturn: true };
}

export function carryCreatorReturn(state: State): CreatorLocationState | undefined {
  return state?.canReturn ? withCreatorReturn(state) : keepWorkflowSeed(state);
}
