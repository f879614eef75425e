/*
 * Shows the emoji picker anchored to the composer and writes the chosen emoji at the caret.
 * Choosing one or pressing Escape closes it and gives the focus back to the editor, while a click
 * elsewhere only closes it and leaves the focus where the click put it.
 */
import { type RefObject, useRef } from "react";
import { useSlateStatic } from "slate-react";
import { EmojiToolbarPicker } from "@/composer/emoji/EmojiToolbarPicker";
import { recordEmojiUse } from "@/composer/emoji/track-emoji-insert";
import { PickerLayer } from "@/composer/picker/PickerLayer";
import { usePickerKeys } from "@/composer/picker/picker-keys";
import { ensureSelection, focusEditor } from "@/composer/ticket/editor-commands";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import type { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useTicketComposer } from "../ticket-composer-context";

interface TicketEmojiPickerProps {
  triggerRef: RefObject<HTMLElement | null>;
  placement: AnalyticsPlacement;
  onClose: () => void;
}

/** Holds all emoji data, so load it lazily. */
export function TicketEmojiPicker({ triggerRef, placement, onClose }: TicketEmojiPickerProps) {
  const editor = useSlateStatic();
  const { editorRef, beginReply } = useTicketComposer();
  const ref = useRef<HTMLDivElement>(null);

  function returnToEditor(): void {
    onClose();
    focusEditor(editor);
  }

  function insert(emoji: string, name: string): void {
    // Has to come before the emoji, because only a reply that is still empty gets signed.
    beginReply();
    // Slate's `insertText` does nothing without a selection.
    ensureSelection(editor);
    editor.insertText(emoji);
    recordEmojiUse(name, { emoji_insert_method: "picker", location: "tickets", placement });
    returnToEditor();
  }

  // The trigger counts as inside. Otherwise a click on it would close the picker here, and its own
  // toggle could open it again.
  useClickOutside([ref, triggerRef], onClose);
  usePickerKeys({ Escape: returnToEditor });
  return (
    <PickerLayer ref={ref} anchor={editorRef.current} role="dialog" aria-label="Emoji picker">
      <EmojiToolbarPicker onSelect={insert} />
    </PickerLayer>
  );
}
