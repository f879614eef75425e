/** What the history entries of the workflow creator hold. */
export interface CreatorLocationState {
  /** What a new workflow starts from. Travels along until the creator is left. */
  workflowSeed?: unknown;
  /** The screen lies over another of the creator, so closing it goes back. */
  canReturn?: boolean;
  /** What is picked in the editor, for the one step to the runs. */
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
