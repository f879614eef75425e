/*
 * Runs the conversion on each text node that changes, then restores the caret and records the
 * uses.
 */
import { $getSelection, $hasUpdateTag, $isRangeSelection, type LexicalEditor, TextNode } from "lexical";
import { RESTORED_TEXT_TAG } from "../../editor/editor-text";
import { recordEmojiUse } from "../../emoji/track-emoji-insert";
import { convertEmoji } from "./convert-emoji";

/** Converts emoticons and shortcodes as they are typed or pasted. Only typed ones count as uses. */
export function registerShortcodes(editor: LexicalEditor): () => void {
  return editor.registerNodeTransform(TextNode, (node) => {
    if (node.hasFormat("code") || node.isComposing() || $hasUpdateTag(RESTORED_TEXT_TAG)) return;
    const source = node.getTextContent();
    const { text, names } = convertEmoji(source);
    if (text === source) return;

    const previous = editor.getEditorState().read(() => (node.isAttached() ? node.getTextContent() : undefined));
    const selection = $getSelection();
    const caret = $isRangeSelection(selection) && selection.anchor.key === node.getKey() ? selection.anchor : null;
    // Converting just the part before the caret gives its new offset: with the caret at 6 in "Hi
    // :-)", that part becomes "Hi 🙂", which is 5 code units long.
    const caretOffset = caret && convertEmoji(source.slice(0, caret.offset)).text.length;
    node.setTextContent(text);
    // Compared with null because 0 is a valid offset.
    if (caretOffset !== null) node.select(caretOffset, caretOffset);

    // One character more than in the last committed state is taken as typing. A new node has no
    // previous text, so it isn't counted.
    if (previous?.length !== source.length - 1) return;
    for (const name of names) recordEmojiUse(name, { emoji_insert_method: "inline", location: "chats" });
  });
}
