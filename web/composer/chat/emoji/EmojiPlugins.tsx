/*
 * Mounts the two ways to pick an emoji in the chat editor and loads their UI only once it is
 * needed. One plugin turns a command into a panel that opens and closes; the other watches the
 * text for a trigger, passes the query to a completion menu and keeps the conversion of shortcodes
 * registered while it is mounted. Both take the editor from Lexical's composer context, so they
 * must be rendered inside it.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { $addUpdateTag, COMMAND_PRIORITY_LOW, SKIP_DOM_SELECTION_TAG } from "lexical";
import { useEffect, useState } from "react";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { LazyEditorMenu } from "../../editor/editor-menus";
import { useEditorTrigger } from "../../editor/editor-trigger";
import { EMOJI_PATTERN, isEmojiName, TOGGLE_EMOJI_PICKER_COMMAND } from "./emoji-commands";
import { registerShortcodes } from "./register-shortcodes";

const EmojiPopup = lazyWithRetry(async () => (await import("./EmojiPopup")).EmojiPopup);
const EmojiCompletions = lazyWithRetry(async () => (await import("./EmojiCompletions")).EmojiCompletions);

/** Shows the emoji panel on `TOGGLE_EMOJI_PICKER_COMMAND`. */
export function EmojiPickerPlugin() {
  const [editor] = useLexicalComposerContext();
  const [openedFrom, setOpenedFrom] = useState<AnalyticsPlacement | null>(null);
  useEffect(
    () =>
      editor.registerCommand(
        TOGGLE_EMOJI_PICKER_COMMAND,
        ({ placement }) => {
          // Or the editor would take the focus back from the panel.
          $addUpdateTag(SKIP_DOM_SELECTION_TAG);
          // The placement doubles as the open flag, so a second command closes the panel whatever
          // placement it carries. The updater form reads the current value without registering the
          // command anew.
          setOpenedFrom((current) => (current ? null : placement));
          return true;
        },
        COMMAND_PRIORITY_LOW,
      ),
    [editor],
  );

  if (!openedFrom) return null;
  const close = () => setOpenedFrom(null);
  return (
    <LazyDialog onClose={close}>
      <EmojiPopup placement={openedFrom} onClose={close} />
    </LazyDialog>
  );
}

/** Completes emoji names after ":", and converts emoticons and shortcodes. */
export function EmojiInlinePickerPlugin() {
  const [editor] = useLexicalComposerContext();
  const { query, dismiss } = useEditorTrigger(editor, EMOJI_PATTERN);
  useEffect(() => registerShortcodes(editor), [editor]);
  // Tests for null and not for emptiness, since EMOJI_PATTERN also matches a lone colon with an
  // empty name.
  if (query === null) return null;
  return (
    <LazyEditorMenu holdsEnter={isEmojiName(query)} onFailure={dismiss}>
      <EmojiCompletions query={query} onDismiss={dismiss} />
    </LazyEditorMenu>
  );
}
