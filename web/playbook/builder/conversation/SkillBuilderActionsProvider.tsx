/*
 * Shares one set of builder actions with the components below through a context, so that they all
 * act on the same conversation.
 */
import { createContext, type ReactNode, useContext } from "react";
import { type SkillBuilderActions, useSkillBuilderActions } from "./use-skill-builder-actions";

/**
 * The null default marks a missing provider, which the hook turns into an error instead of failing
 * later at a call.
 */
const SkillBuilderActionsContext = createContext<SkillBuilderActions | null>(null);

/** Gives the conversation its actions. When it unmounts, a running request is aborted. */
export function SkillBuilderActionsProvider({ children }: { children: ReactNode }) {
  const actions = useSkillBuilderActions();
  return <SkillBuilderActionsContext value={actions}>{children}</SkillBuilderActionsContext>;
}

export function useBuilderActions(): SkillBuilderActions {
  const actions = useContext(SkillBuilderActionsContext);
  if (!actions) throw new Error("The skill builder's actions need their provider");
  return actions;
}
