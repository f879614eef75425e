/*
 * Builds the composer's refine action for a chat, with its menu options, loading state and
 * tracking origin. Choosing an option refines the existing message at once, while an inline start
 * only stores the option in the chat's refinement state, to be confirmed after the text is
 * written.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ACTION_PICKER_PATTERN } from "../../action-picker/action-picker-trigger";
import { useEditorTextSnapshot } from "../../editor/use-editor-text-snapshot";
import { createRefineAction } from "../../refinement/refine-action";
import { isOverCharacterLimit, toRefinementMenuOptions } from "../../refinement/refinement-options";
import { runOnDemand } from "../run-on-demand";
import { getChatOrigin } from "./chat-origin";

export function useChatRefineAction(threadId: string, isNote: boolean, placement: string, suppressTooltip: boolean) {
  const [editor] = useLexicalComposerContext();
  const isLoading = useInboxChatsStore((state) => state.getAiRefinementState(threadId).loading);
  // The action picker removes its command before it runs an option.
  const getOwnText = (text: string) =>
    placement === AnalyticsPlacement.ACTION_PICKER ? text.replace(ACTION_PICKER_PATTERN, "") : text;
  const origin = getChatOrigin(isNote, placement);

  // Both checks ignore the picker's command when the menu was opened from there, so an editor that
  // holds just the command counts as empty.
  const options = toRefinementMenuOptions({
    isEditorEmpty: useEditorTextSnapshot(editor, (text) => getOwnText(text).trim() === ""),
    isOverLimit: useEditorTextSnapshot(editor, (text) => isOverCharacterLimit(getOwnText(text).length)),
    // The refinement code is imported on selection, and a failed import ends in the toast of
    // `runOnDemand`.
    onSelect: (option) =>
      runOnDemand(import("./refine-chat-text"), ({ refineMessage }) =>
        refineMessage({ editor, threadId, origin }, option),
      ),
    // Storing the option makes `RefinementPlugins` mount the inline plugin, which later reports
    // this placement as its origin.
    onInlineRefinementStart({ request }) {
      const inline = { inlineOption: request.value, inlinePlacement: placement };
      useInboxChatsStore.getState().setAiRefinementState(threadId, inline);
      // The closing menu returns the focus to its button first.
      requestAnimationFrame(() => editor.focus());
    },
  });
  return createRefineAction({ options, origin, isLoading, suppressTooltip, testSelector: "refine-button" });
}
