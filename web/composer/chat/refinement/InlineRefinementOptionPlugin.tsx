/*
 * Lets the agent write a message first and then confirm a refinement chosen beforehand. Keyboard
 * commands and the hint's confirm both end in `refine`, which runs `refineMessage` on the whole
 * text. Escape, or Backspace in an empty editor, leaves this mode by clearing the option in the
 * store. Each key handler returns true when it has dealt with the key, and false to pass it on to
 * other handlers.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { mergeRegister } from "@lexical/utils";
import {
  $getRoot,
  $getSelection,
  $isRangeSelection,
  COMMAND_PRIORITY_LOW,
  COMMAND_PRIORITY_NORMAL,
  INSERT_LINE_BREAK_COMMAND,
  KEY_ARROW_RIGHT_COMMAND,
  KEY_BACKSPACE_COMMAND,
  KEY_ENTER_COMMAND,
  KEY_ESCAPE_COMMAND,
  KEY_TAB_COMMAND,
} from "lexical";
import { useEffect } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { isEditorMenuOpen } from "../../editor/editor-menus";
import { getEditorText } from "../../editor/editor-text";
import { useEditorTextSnapshot } from "../../editor/use-editor-text-snapshot";
import { InlineRefinementHint } from "../../refinement/InlineRefinementHint";
import { canRefine, type RefinementOption } from "../../refinement/refinement-options";
import { getChatOrigin } from "./chat-origin";
import { refineMessage } from "./refine-chat-text";

/**
 * True only for a caret, not a selection, behind the last character. If the message ends in the
 * text node "Hello", the anchor must be in that node at offset 5.
 */
function $isCaretAtEnd(): boolean {
  const selection = $getSelection();
  if (!$isRangeSelection(selection) || !selection.isCollapsed()) return false;
  const last = $getRoot().getLastDescendant();
  return selection.anchor.key === last?.getKey() && selection.anchor.offset === last.getTextContentSize();
}

interface InlineRefinementOptionPluginProps {
  threadId: string;
  isNote: boolean;
  option: RefinementOption;
}

/** The keys and the hint of a refinement that was chosen before its text was written. */
export function InlineRefinementOptionPlugin({ threadId, isNote, option }: InlineRefinementOptionPluginProps) {
  const [editor] = useLexicalComposerContext();
  const { loading, inlinePlacement } = useInboxChatsStore((state) => state.getAiRefinementState(threadId));
  const isReady = useEditorTextSnapshot(editor, canRefine) && !loading;
  // `inlinePlacement` records where the option was chosen; the toolbar is the fallback when none
  // is stored.
  const origin = getChatOrigin(isNote, inlinePlacement ?? AnalyticsPlacement.TOOLBAR);
  // Holds the newest closure, so the effect can call it without registering the commands again
  // whenever `option` or `origin` changes.
  const refine = useLatest(() => void refineMessage({ editor, threadId, origin }, option));

  useEffect(() => {
    function request(event: KeyboardEvent | null): boolean {
      // An open editor menu needs these keys for itself, and text that can't be refined leaves
      // them their usual meaning.
      if (isEditorMenuOpen(editor) || !canRefine(getEditorText(editor))) return false;
      event?.preventDefault();
      // A command runs inside an update, where the editor can't be read.
      queueMicrotask(refine.current);
      return true;
    }
    // Resets both inline fields together, as the placement has no meaning without its option.
    function leave(event: KeyboardEvent): boolean {
      if (isEditorMenuOpen(editor)) return false;
      event.preventDefault();
      useInboxChatsStore.getState().setAiRefinementState(threadId, { inlineOption: null, inlinePlacement: null });
      return true;
    }
    // Plain Enter asks for the refinement. Shift+Enter inserts a line break, unless a menu is
    // open: then `request` declines and the menu can take the key.
    function onEnter(event: KeyboardEvent | null): boolean {
      if (!event?.shiftKey || isEditorMenuOpen(editor)) return request(event);
      event.preventDefault();
      return editor.dispatchCommand(INSERT_LINE_BREAK_COMMAND, false);
    }
    const onArrow = (event: KeyboardEvent) => !event.shiftKey && $isCaretAtEnd() && request(event);
    const onBackspace = (event: KeyboardEvent) => getEditorText(editor) === "" && leave(event);
    // Enter is registered one priority above the other keys, so it runs ahead of handlers at low
    // priority. `mergeRegister` returns a single cleanup that removes all five commands.
    return mergeRegister(
      editor.registerCommand(KEY_ENTER_COMMAND, onEnter, COMMAND_PRIORITY_NORMAL),
      editor.registerCommand(KEY_TAB_COMMAND, (event) => !event.shiftKey && request(event), COMMAND_PRIORITY_LOW),
      editor.registerCommand(KEY_ARROW_RIGHT_COMMAND, onArrow, COMMAND_PRIORITY_LOW),
      editor.registerCommand(KEY_ESCAPE_COMMAND, leave, COMMAND_PRIORITY_LOW),
      editor.registerCommand(KEY_BACKSPACE_COMMAND, onBackspace, COMMAND_PRIORITY_LOW),
    );
  }, [editor, threadId, refine]);

  const root = editor.getRootElement();
  // The hint waits for refinable text and disappears while a refinement is loading.
  if (!isReady || !root) return null;
  return (
    <InlineRefinementHint editable={root} getLastBlock={() => root.lastChild} onConfirm={() => refine.current()} />
  );
}
