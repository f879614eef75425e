/*
 * Connects the shared refine menu for selected text to a chat's editor. `onStart` captures the
 * selection, and `onRefine` later hands that capture to `refineSelection`, so the passage is still
 * known if the live selection has changed in between.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { $getSelection, $isRangeSelection } from "lexical";
import { useRef } from "react";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { isOverCharacterLimit, trackRefineOpened } from "../../refinement/refinement-options";
import { SelectionRefineActions } from "../../refinement/SelectionRefineActions";
import { getChatOrigin } from "./chat-origin";
import { type CapturedSelection, refineSelection } from "./refine-chat-text";

/**
 * Returns undefined when there is no range or only a caret. The clone keeps later selection
 * changes out of the capture.
 */
function $captureSelection(): CapturedSelection | undefined {
  const selection = $getSelection();
  if (!$isRangeSelection(selection) || selection.isCollapsed()) return undefined;
  return { selection: selection.clone(), text: selection.getTextContent() };
}

interface ChatSelectionRefineActionsProps {
  threadId: string;
  isNote: boolean;
  selectedTextLength: number;
  isMenuOpen: boolean;
  setIsMenuOpen: (isOpen: boolean) => void;
}

export function ChatSelectionRefineActions(props: ChatSelectionRefineActionsProps) {
  const { threadId, isNote, selectedTextLength, ...menu } = props;
  const [editor] = useLexicalComposerContext();
  // A ref is enough, because the capture is only read in `onRefine` and never rendered.
  const captured = useRef<CapturedSelection>(undefined);
  const origin = getChatOrigin(isNote, AnalyticsPlacement.INLINE_TOOLBAR);
  return (
    <SelectionRefineActions
      {...menu}
      isOverLimit={isOverCharacterLimit(selectedTextLength)}
      onStart={() => {
        // Overwrites the earlier capture even with undefined, so an old passage can't be refined
        // by mistake.
        captured.current = editor.getEditorState().read($captureSelection);
        trackRefineOpened(origin);
      }}
      onRefine={(option) => {
        if (captured.current) void refineSelection({ editor, threadId, origin }, option, captured.current);
      }}
    />
  );
}
