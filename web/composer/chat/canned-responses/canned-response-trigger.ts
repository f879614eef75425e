import type { LexicalEditor } from "lexical";
import { createCannedResponsePattern } from "../../canned-responses/canned-response-pattern";
import { $getCaret } from "../../editor/editor-text";
import { $replaceTrigger } from "../../editor/editor-trigger";

export const CANNED_RESPONSE_PATTERN = createCannedResponsePattern(String.raw`[^#\n]{0,60}`);

const BARE_TRIGGER = createCannedResponsePattern("");

function $isBeforeDigit(): boolean {
  const { anchor } = $getCaret();
  const node = anchor.getNode();
  const behind = node.getTextContent().slice(anchor.offset) || node.getNextSibling()?.getTextContent();
  return /^\d/.test(behind ?? "");
}

/** Before a message is sent: a "#" alone has opened the picker, and is no text. In front of a number it is. */
export function removeUnusedTrigger(editor: LexicalEditor): void {
  editor.update(
    () => {
      if (!$isBeforeDigit()) $replaceTrigger(BARE_TRIGGER, "");
    },
    { discrete: true },
  );
}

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
