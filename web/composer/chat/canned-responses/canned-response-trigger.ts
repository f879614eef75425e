import type { LexicalEditor } from "lexical";
import { createCannedResponsePattern } from "../../canned-responses/canned-response-pattern";
import { $getCaret } from "../../editor/editor-text";
import { $replaceTrigger } from "../../editor/editor-trigger";

export const CANNED_RESPONSE_PATTERN = createCannedResponsePattern(String.raw`[^#\n]{0,60}`);

const BARE_TRIGGER = createCannedResponsePattern("");

/** A "#" alone has opened the picker, and is no text. */
export const removeBareTrigger = (editor: LexicalEditor): void =>
  editor.update(() => void $replaceTrigger(BARE_TRIGGER, ""), { discrete: true });

/** Opens the picker by typing its trigger. The next press takes that back, before it is sent as text. */
export function openCannedResponses(editor: LexicalEditor): void {
  editor.update(() => {
    const selection = $getCaret();
    selection.removeText();
    if ($replaceTrigger(BARE_TRIGGER, "")) return;
    const { anchor } = selection;
    const node = anchor.getNode();
    const before = anchor.type === "text" ? node.getTextContent().slice(0, anchor.offset) : "";
    selection.insertText(/\S$/.test(before) ? " #" : "#");
  });
  editor.focus();
}
