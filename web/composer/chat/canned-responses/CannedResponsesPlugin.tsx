/*
 * Watches the editor text for the canned response trigger and shows the lazily loaded picker while
 * it matches. The shortcut and the toolbar only type that trigger, so every way of opening ends in
 * the same query from useEditorTrigger.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useEffect } from "react";
import { guardShortcutHandler } from "@/foundation/keyboard/guard-shortcut-handler";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { LazyEditorMenu } from "../../editor/editor-menus";
import { useEditorTrigger } from "../../editor/editor-trigger";
import { useActionPlacement } from "../../toolbar/action-placement";
import { CANNED_RESPONSE_PATTERN, openCannedResponses } from "./canned-response-trigger";

const ChatCannedResponsesPicker = lazyWithRetry(
  async () => (await import("./ChatCannedResponsesPicker")).ChatCannedResponsesPicker,
);

/** Opens the canned responses picker on "#". */
export function CannedResponsesPlugin({ chatId }: { chatId: string }) {
  const [editor] = useLexicalComposerContext();
  const { query, dismiss } = useEditorTrigger(editor, CANNED_RESPONSE_PATTERN);
  const { setPlacement } = useActionPlacement();
  const isOpen = query !== null;

  // The cleanup runs when the picker closes or the plugin unmounts. Without it, a "#" typed later
  // would still be reported under the toolbar button used before.
  useEffect(() => {
    if (isOpen) return () => setPlacement(null);
  }, [isOpen, setPlacement]);

  // In the editor and in every other text field the key is simply typed.
  const open = guardShortcutHandler(() => editor.isEditable() && openCannedResponses(editor));
  useShortcut(ShortcutName.InsertCannedResponse, open, true, false);

  if (query === null) return null;
  // "#4711" is an order number, and must go out at once.
  const holdsEnter = !/[\d\s]/.test(query);
  // An empty query or "refund" holds Enter, while "4711" and "refund 2" don't, since one digit or
  // space is enough to let the message go.
  return (
    <LazyEditorMenu holdsEnter={holdsEnter} onFailure={dismiss}>
      <ChatCannedResponsesPicker chatId={chatId} searchPhrase={query} holdsEnter={holdsEnter} onDismiss={dismiss} />
    </LazyEditorMenu>
  );
}
