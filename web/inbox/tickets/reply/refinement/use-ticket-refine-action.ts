/*
 * Builds the refine entry for a toolbar or picker, as a list with one action, or an empty one if
 * refinements aren't available. The editor's text decides whether its options are held back as
 * empty or too long. A chosen option either refines the written text at once or, where the flag
 * allows it, starts inline mode.
 */
import { useSlateSelector } from "slate-react";
import { ACTION_PICKER_PATTERN } from "@/composer/action-picker/action-picker-trigger";
import { createRefineAction } from "@/composer/refinement/refine-action";
import {
  isOverCharacterLimit,
  type RefinementOption,
  toRefinementMenuOptions,
} from "@/composer/refinement/refinement-options";
import type { ToolbarAction } from "@/composer/toolbar/toolbar-action.types";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useTicketComposer } from "../ticket-composer-context";
import { getRefinementTarget } from "./refinement-target";

export function useTicketRefineAction(placement: string): ToolbarAction[] {
  const { refinement, inlineRefinement, isRefinementLoading, beginReply } = useTicketComposer();
  const hasInlineMode = useEnvironmentFlag(EnvironmentFlag.TicketsActionPicker);
  // The action picker removes its command before it runs an option.
  const command = placement === AnalyticsPlacement.ACTION_PICKER ? ACTION_PICKER_PATTERN : "";
  // Returns a plain string or false, so typing renders this again only when the obstacle itself
  // changes.
  const obstacle = useSlateSelector((editor) => {
    const { text } = getRefinementTarget(editor);
    // Without this, a box that holds nothing but the picker's command would count as having text.
    if (!text.replace(command, "").trim()) return "empty";
    return isOverCharacterLimit(text.length) && "too long";
  });
  // Must stay below the hooks, which have to run on every render.
  if (!refinement.isAvailable) return [];

  function startInline(option: RefinementOption): void {
    beginReply();
    inlineRefinement.start(option, placement);
  }
  const options = toRefinementMenuOptions({
    isEditorEmpty: obstacle === "empty",
    isOverLimit: obstacle === "too long",
    onSelect: (option) => void refinement.refine(option, placement),
    onInlineRefinementStart: hasInlineMode ? startInline : undefined,
  });
  const origin = refinement.getOrigin(placement);
  const testSelector = "message-box-text-refinements-button";
  return [createRefineAction({ options, origin, isLoading: isRefinementLoading, testSelector })];
}
