import { useSlateSelector } from "slate-react";
import { isBlankOrCommand } from "@/composer/editor/use-is-editor-empty";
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
  const { refinement, inlineRefinement, isRefinementLoading, shouldInsertSignature, insertSignature } =
    useTicketComposer();
  const hasInlineMode = useEnvironmentFlag(EnvironmentFlag.TicketsActionPicker);
  // The action picker removes its command before it runs an option.
  const commandPrefix = placement === AnalyticsPlacement.ACTION_PICKER ? "/" : undefined;
  const isEditorEmpty = useSlateSelector((editor) => isBlankOrCommand(getRefinementTarget(editor).text, commandPrefix));
  const isOverLimit = useSlateSelector((editor) => isOverCharacterLimit(getRefinementTarget(editor).text.length));
  if (!refinement.isAvailable) return [];

  function startInline(option: RefinementOption): void {
    if (shouldInsertSignature) insertSignature();
    inlineRefinement.start(option, placement);
  }
  const options = toRefinementMenuOptions({
    isEditorEmpty,
    isOverLimit,
    onSelect: (option) => void refinement.refine(option, placement),
    onInlineRefinementStart: hasInlineMode ? startInline : undefined,
  });
  const origin = refinement.getOrigin(placement);
  const testSelector = "message-box-text-refinements-button";
  return [createRefineAction({ options, origin, isLoading: isRefinementLoading, testSelector })];
}
