import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { $getSelection, $setSelection } from "lexical";
import { useEffect, useRef } from "react";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { takeComposerFocusRequest } from "@/stores/composer-focus";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { LazyEditorMenu } from "../../editor/editor-menus";
import { findRefinementOption, REFINEMENT_SUCCESS_DURATION } from "../../refinement/refinement-options";
import { getMessageBoxElement } from "../message-box-element";

const InlineRefinementOptionPlugin = lazyWithRetry(
  async () => (await import("./InlineRefinementOptionPlugin")).InlineRefinementOptionPlugin,
);

interface RefinementPluginsProps {
  chatId: string;
  threadId: string;
  isNote: boolean;
}

/** Must be inside `ChatScope`. */
export function RefinementPlugins({ chatId, threadId, isNote }: RefinementPluginsProps) {
  const [editor] = useLexicalComposerContext();
  const { loading, success, inlineOption } = useInboxChatsStore((state) => state.getAiRefinementState(threadId));
  const { setAiRefinementState } = useInboxChatsStore.getState();

  // The success state ends after a while, or as soon as the text changes.
  useEffect(() => {
    if (!success) return;
    const end = () => setAiRefinementState(threadId, { success: false });
    const timer = setTimeout(end, REFINEMENT_SUCCESS_DURATION);
    // Reading commits the pending update that holds the refined text, which must not count as a change.
    editor.read(() => {});
    const stopListening = editor.registerTextContentListener(end);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [editor, threadId, success, setAiRefinementState]);

  // The locked editor has lost the focus; it takes it back unless the agent has gone elsewhere.
  const wasLoading = useRef(loading);
  useEffect(() => {
    const hasEnded = wasLoading.current && !loading;
    wasLoading.current = loading;
    if (!hasEnded) return;
    // Unlocking the editor moves the browser's caret to the start, and the editor's own follows it.
    const selection = editor.read($getSelection);
    const frame = requestAnimationFrame(() => {
      const focused = document.activeElement;
      const isFree = focused === document.body || getMessageBoxElement(editor)?.contains(focused);
      if (!takeComposerFocusRequest(chatId) && !isFree) return;
      editor.getRootElement()?.focus();
      editor.update(() => $setSelection(selection?.clone() ?? null));
      editor.focus();
    });
    return () => cancelAnimationFrame(frame);
  }, [editor, chatId, loading]);

  const option = findRefinementOption(inlineOption);
  if (!option) return null;
  return (
    <LazyEditorMenu onFailure={() => setAiRefinementState(threadId, { inlineOption: null, inlinePlacement: null })}>
      <InlineRefinementOptionPlugin threadId={threadId} isNote={isNote} option={option} />
    </LazyEditorMenu>
  );
}
