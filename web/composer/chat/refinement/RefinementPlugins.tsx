import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useEffect } from "react";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { LazyEditorMenu } from "../../editor/editor-menus";
import { findRefinementOption, REFINEMENT_SUCCESS_DURATION } from "../../refinement/refinement-options";

const InlineRefinementOptionPlugin = lazyWithRetry(
  async () => (await import("./InlineRefinementOptionPlugin")).InlineRefinementOptionPlugin,
);

interface RefinementPluginsProps {
  threadId: string;
  isNote: boolean;
}

/** Must be inside `ChatScope`. */
export function RefinementPlugins({ threadId, isNote }: RefinementPluginsProps) {
  const [editor] = useLexicalComposerContext();
  const { success, inlineOption } = useInboxChatsStore((state) => state.getAiRefinementState(threadId));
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

  const option = findRefinementOption(inlineOption);
  if (!option) return null;
  return (
    <LazyEditorMenu onFailure={() => setAiRefinementState(threadId, { inlineOption: null, inlinePlacement: null })}>
      <InlineRefinementOptionPlugin threadId={threadId} isNote={isNote} option={option} />
    </LazyEditorMenu>
  );
}
