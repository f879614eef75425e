import { createContext, type RefObject } from "react";

/** What the open answer editor offers, so that nothing replaces its unsaved text without a question. */
export interface AnswerGuard {
  hasChanges: () => boolean;
  /** Calls `leave` at once, or after the user has agreed to lose the text. */
  ask: (leave: () => void) => void;
}

export const AnswerGuardContext = createContext<RefObject<AnswerGuard | null>>({ current: null });
