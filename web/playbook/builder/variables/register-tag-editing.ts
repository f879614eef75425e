/*
 * Registers the commands that make a Lexical editor behave as a text field with pills. One
 * function covers typing, pasting and line breaks for any such field, the other adds what is
 * needed where pills can occur; both return a function that removes all their handlers. The
 * handlers run at critical priority, and returning true keeps a command from the ones after them,
 * while false passes it on.
 */
import { mergeRegister } from "@lexical/utils";
import {
  $getNearestNodeFromDOMNode,
  $getSelection,
  $isRangeSelection,
  CLICK_COMMAND,
  COMMAND_PRIORITY_CRITICAL,
  INSERT_LINE_BREAK_COMMAND,
  INSERT_PARAGRAPH_COMMAND,
  KEY_TAB_COMMAND,
  type LexicalEditor,
  type NodeKey,
} from "lexical";
import { $selectInline } from "@/design-system/rich-text/inline-nodes";
import { registerInlineNodes } from "@/design-system/rich-text/register-inline-nodes";
import { registerPlainText } from "@/design-system/rich-text/register-plain-text";
import { $insertText } from "@/design-system/rich-text/text-form";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { $createLine, $indentLines } from "./editor-value";
import { $isVariableTag } from "./VariableTagNode";

const INDENTATION = "  ";
const SCROLL_MARGIN = 8;

/** In a field of one line, brings a pill into view once it is rendered. */
export function scrollTagIntoView(editor: LexicalEditor, key: NodeKey): void {
  // A pill inserted in the running update has no element yet, so measuring waits for the next
  // frame. If it is gone by then, nothing happens.
  requestAnimationFrame(() => {
    const root = editor.getRootElement();
    const tag = editor.getElementByKey(key)?.getBoundingClientRect();
    if (!root || !tag) return;
    const area = root.getBoundingClientRect();
    // With the area ending at 300 and the pill at 340, the field scrolls by 40 plus the margin, 48
    // in all.
    if (tag.right > area.right) root.scrollLeft += tag.right - area.right + SCROLL_MARGIN;
    else if (tag.left < area.left) root.scrollLeft -= area.left - tag.left + SCROLL_MARGIN;
  });
}

interface EditingOptions {
  singleLine: boolean;
  sources: readonly VariableSource[];
}

/** Keeps the field to plain text with references, in one line where it has only one. */
export function registerTextEditing(editor: LexicalEditor, { singleLine, sources }: EditingOptions): () => void {
  function $insert(text: string): void {
    // The pattern takes "\r\n" as a pair, so "a\r\nb" becomes "a b" with a single space.
    const nodes = $insertText(singleLine ? text.replace(/\r\n?|\n/g, " ") : text, $createLine(sources));
    const lastTag = nodes.findLast($isVariableTag);
    if (singleLine && lastTag) scrollTagIntoView(editor, lastTag.getKey());
  }
  // In a field of one line, true marks the command as handled, so Enter does nothing.
  const isIgnored = () => singleLine;
  return mergeRegister(
    editor.registerCommand(INSERT_PARAGRAPH_COMMAND, isIgnored, COMMAND_PRIORITY_CRITICAL),
    editor.registerCommand(INSERT_LINE_BREAK_COMMAND, isIgnored, COMMAND_PRIORITY_CRITICAL),
    registerPlainText(editor, $insert),
  );
}

/** Lets the caret, keys and clicks treat a pill as one character. */
export function registerTagEditing(
  editor: LexicalEditor,
  { singleLine }: Pick<EditingOptions, "singleLine">,
): () => void {
  return mergeRegister(
    registerInlineNodes(editor, $isVariableTag, (key) => {
      if (singleLine) scrollTagIntoView(editor, key);
    }),
    editor.registerCommand(
      KEY_TAB_COMMAND,
      (event) => {
        const selection = $getSelection();
        // Shift+Tab is passed on even in a field of several lines, and so is Tab where there is
        // only one.
        if (singleLine || event.shiftKey || !$isRangeSelection(selection)) return false;
        event.preventDefault();
        // A bare caret gets the spaces where it stands; a selection gets them at the start of each
        // line it touches.
        if (selection.isCollapsed()) selection.insertText(INDENTATION);
        else $indentLines(selection, INDENTATION);
        return true;
      },
      COMMAND_PRIORITY_CRITICAL,
    ),
    editor.registerCommand(
      CLICK_COMMAND,
      ({ target }) => {
        // The remove button must act on its own click and not have the pill selected instead.
        if (!(target instanceof Element) || target.closest("[data-variable-remove-button]")) return false;
        // The target may lie deep in the pill's markup; this finds the node that it belongs to.
        const tag = $getNearestNodeFromDOMNode(target);
        if (!$isVariableTag(tag)) return false;
        $selectInline(tag);
        editor.getRootElement()?.focus({ preventScroll: true });
        return true;
      },
      COMMAND_PRIORITY_CRITICAL,
    ),
  );
}
