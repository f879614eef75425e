/*
 * Registers the editor's handling of bold, code and links as one set of commands, which a single
 * function removes again. Most helpers work on the current range selection, inside the update in
 * which a command runs. Several handlers serve one purpose, a way out of a formatted run: by a new
 * line, by the right arrow or by a click behind the text. Clearing all formatting is separate and
 * needs an update of its own.
 */
import { $isLinkNode, $toggleLink } from "@lexical/link";
import { $dfs, mergeRegister } from "@lexical/utils";
import {
  $createTextNode,
  $getSelection,
  $isRangeSelection,
  $isTextNode,
  CLICK_COMMAND,
  COMMAND_PRIORITY_EDITOR,
  COMMAND_PRIORITY_LOW,
  COMMAND_PRIORITY_NORMAL,
  FORMAT_TEXT_COMMAND,
  INSERT_LINE_BREAK_COMMAND,
  INSERT_PARAGRAPH_COMMAND,
  KEY_ARROW_RIGHT_COMMAND,
  type LexicalEditor,
  PASTE_COMMAND,
  type RangeSelection,
} from "lexical";
import { registerLinkHandling } from "@/design-system/rich-text/link-handling";
import { validateLinkUrl } from "@/design-system/rich-text/link-url";
import { registerFormatPreservingDelete } from "./format-preserving-delete";

function $getRange(): RangeSelection | null {
  const selection = $getSelection();
  return $isRangeSelection(selection) ? selection : null;
}

/** The caret, when it is at the end of a formatted run that ends its line and typing would extend that run. */
function $getCaretToLeaveFormat(): RangeSelection | null {
  const selection = $getRange();
  if (!selection?.isCollapsed() || selection.format === 0) return null;
  const node = selection.anchor.getNode();
  const isAtEnd = $isTextNode(node) && selection.anchor.offset === node.getTextContentSize();
  // Text that follows directly has a format of its own to move into, so no special way out is
  // needed.
  return isAtEnd && !$isTextNode(node.getNextSibling()) ? selection : null;
}

/**
 * Serves both the line break and the paragraph command, so in formatted text either one gives a
 * line break within the same block. Without a format it returns false and leaves the command to
 * other handlers.
 */
function $startPlainLine(): boolean {
  const selection = $getRange();
  if (!selection || selection.format === 0) return false;
  selection.insertLineBreak();
  $getRange()?.setFormat(0);
  return true;
}

/** A URL that is pasted over text links that text. */
function $pasteLink(event: Event): boolean {
  const url = event instanceof ClipboardEvent ? (event.clipboardData?.getData("text/plain").trim() ?? "") : "";
  // The comparison with false turns away both a caret, which gives true, and a missing range,
  // which gives undefined. A truthy result of validateLinkUrl refuses the URL, and the paste then
  // goes on as usual.
  if ($getRange()?.isCollapsed() !== false || !/^https?:\/\/\S+$/i.test(url) || validateLinkUrl(url)) return false;
  event.preventDefault();
  $toggleLink(url);
  return true;
}

/** Teaches the plain-text editor bold, code and links. */
export function registerFormatting(editor: LexicalEditor): () => void {
  return mergeRegister(
    registerLinkHandling(editor),
    registerFormatPreservingDelete(editor),
    editor.registerCommand(
      FORMAT_TEXT_COMMAND,
      (format) => {
        // Other formats, such as italic, count as handled without any effect, which keeps them out
        // of the text.
        if (format === "bold" || format === "code") $getRange()?.formatText(format);
        return true;
      },
      COMMAND_PRIORITY_EDITOR,
    ),
    editor.registerCommand(
      INSERT_LINE_BREAK_COMMAND,
      (keepsCaretBefore) => !keepsCaretBefore && $startPlainLine(),
      COMMAND_PRIORITY_LOW,
    ),
    editor.registerCommand(INSERT_PARAGRAPH_COMMAND, $startPlainLine, COMMAND_PRIORITY_LOW),
    editor.registerCommand(PASTE_COMMAND, $pasteLink, COMMAND_PRIORITY_NORMAL),
    editor.registerCommand(
      KEY_ARROW_RIGHT_COMMAND,
      (event) => {
        const caret = $getCaretToLeaveFormat();
        if (!caret || event.shiftKey || event.altKey || event.ctrlKey || event.metaKey) return false;
        // This key press only leaves the format and the caret stays put. With the format at 0, the
        // next press moves on as usual.
        event.preventDefault();
        caret.setFormat(0);
        return true;
      },
      COMMAND_PRIORITY_LOW,
    ),
    editor.registerCommand(
      CLICK_COMMAND,
      ({ clientX }) => {
        const caret = $getCaretToLeaveFormat();
        // A run that wraps has a rectangle for each of its lines, and the last one shows where the
        // run ends.
        const lastLine = caret && [...(editor.getElementByKey(caret.anchor.key)?.getClientRects() ?? [])].at(-1);
        if (lastLine && clientX > lastLine.right) caret.setFormat(0);
        return false;
      },
      COMMAND_PRIORITY_LOW,
    ),
  );
}

/** Makes the text plain, for a channel that can't show formatting. A link's URL is written out behind its text. */
export function $clearFormatting(): void {
  // Parents come before their children in $dfs, so the reversed order visits a link's text before
  // the link is replaced and its children are detached.
  for (const { node } of $dfs().reverse()) {
    if ($isTextNode(node) && node.getFormat() !== 0) node.setFormat(0);
    if (!$isLinkNode(node)) continue;
    const [text, url] = [node.getTextContent(), node.getURL()];
    node.replace($createTextNode(text === url ? text : `${text} (${url})`));
  }
  // The selection carries a format apart from the nodes, and the next typed text would still take
  // it.
  if ($getRange()?.format) $getRange()?.setFormat(0);
}
