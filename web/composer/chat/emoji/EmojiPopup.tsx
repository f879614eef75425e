/*
 * Renders the emoji panel at the message box and inserts the chosen emoji at the caret. A pick
 * updates the editor, records the use with the placement that opened the panel, closes it and
 * focuses the editor. Escape takes the same way back without inserting, while a click outside
 * closes the panel and leaves the focus alone.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useRef } from "react";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import type { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useEditorMenuOpen } from "../../editor/editor-menus";
import { $getCaret } from "../../editor/editor-text";
import { EmojiToolbarPicker } from "../../emoji/EmojiToolbarPicker";
import { recordEmojiUse } from "../../emoji/track-emoji-insert";
import { PickerLayer } from "../../picker/PickerLayer";
import { usePickerKeys } from "../../picker/picker-keys";
import { getMessageBoxElement } from "../message-box-element";
import { EMOJI_BUTTON_LABEL } from "./emoji-commands";

interface EmojiPopupProps {
  placement: AnalyticsPlacement;
  onClose: () => void;
}

export function EmojiPopup({ placement, onClose }: EmojiPopupProps) {
  const [editor] = useLexicalComposerContext();
  const ref = useRef<HTMLDivElement>(null);

  function returnToEditor(): void {
    onClose();
    editor.focus();
  }

  function insert(emoji: string, name: string): void {
    editor.update(() => $getCaret().insertText(emoji));
    recordEmojiUse(name, { emoji_insert_method: "picker", location: "chats", placement });
    returnToEditor();
  }

  useEditorMenuOpen(true);
  usePickerKeys({ Escape: returnToEditor });
  // The editor's root counts as inside, so a click into the text doesn't close the panel. Without
  // the exception for the button, this handler would close the panel and the toggle command would
  // open it again.
  useClickOutside([ref, { current: editor.getRootElement() }], ({ target }) => {
    // The toolbar's button toggles the panel itself.
    if (!(target instanceof Element && target.closest(`[aria-label="${EMOJI_BUTTON_LABEL}"]`))) onClose();
  });

  return (
    <PickerLayer ref={ref} anchor={getMessageBoxElement(editor)} role="dialog" aria-label="Emoji picker">
      <EmojiToolbarPicker onSelect={insert} />
    </PickerLayer>
  );
}
