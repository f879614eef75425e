export const RefinementType = { Action: "action", Sentiment: "sentiment", Enhance: "enhance" } as const;

export type RefinementRequest =
  | { type: typeof RefinementType.Action; value: "correctGrammar" | "expand" | "shorten" }
  | { type: typeof RefinementType.Sentiment; value: "friendly" | "formal" | "empathetic" }
  | { type: typeof RefinementType.Enhance; value: "enhance" };

/** The help desk takes every kind of refinement as an action. */
export type RefinementAction = RefinementRequest["value"];

/** A composer is locked while its text is being refined, so the wait must end. */
export const WRITING_TIMEOUT = 30_000;
