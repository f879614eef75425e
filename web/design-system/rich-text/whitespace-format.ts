import { mergeRegister } from "@lexical/utils";
import {
  $getSelection,
  $isRangeSelection,
  COMMAND_PRIORITY_CRITICAL,
  FORMAT_TEXT_COMMAND,
  type LexicalEditor,
  type RangeSelection,
  SELECTION_CHANGE_COMMAND,
  TextNode,
} from "lexical";

/** Markdown emphasis can't start or end with whitespace, so formatting is trimmed to exclude it. */
export function trimFormattingAtWhitespace(node: TextNode): void {
  if (node.getFormat() === 0) return;
  const text = node.getTextContent();
  if (!text.trim()) {
    node.setFormat(0);
    return;
  }
  const start = text.length - text.trimStart().length;
  const end = text.trimEnd().length;
  if (start === 0 && end === text.length) return;
  const parts = node.splitText(...[start, end].filter((at) => at > 0 && at < text.length));
  for (const part of parts) if (!part.getTextContent().trim()) part.setFormat(0);
}

/** The caret's position and the format of the next typed character. */
interface Caret {
  key: string;
  offset: number;
  format: number;
}

function $getCaret(): RangeSelection | null {
  const selection = $getSelection();
  return $isRangeSelection(selection) && selection.isCollapsed() ? selection : null;
}

/** Also keeps the format active for text typed after the space. */
export function registerWhitespaceFormatTransform(editor: LexicalEditor): () => void {
  let caret: Caret | null = null;
  return mergeRegister(
    editor.registerNodeTransform(TextNode, (node) => {
      const format = $getCaret()?.format;
      trimFormattingAtWhitespace(node);
      const selection = $getCaret();
      const isInBlank = selection?.anchor.getNode().getTextContent().trim() === "";
      if (!format || !selection || !isInBlank) return;
      selection.format = format;
      caret = { key: selection.anchor.key, offset: selection.anchor.offset, format };
    }),
    // The browser reports the selection afterwards, which would reset the format to that of the space.
    editor.registerCommand(
      SELECTION_CHANGE_COMMAND,
      () => {
        const selection = $getCaret();
        if (!caret || !selection) return false;
        const { key, offset } = selection.anchor;
        if (key === caret.key && offset === caret.offset) selection.format = caret.format;
        else caret = null;
        return false;
      },
      COMMAND_PRIORITY_CRITICAL,
    ),
    editor.registerCommand(
      FORMAT_TEXT_COMMAND,
      () => {
        caret = null;
        return false;
      },
      COMMAND_PRIORITY_CRITICAL,
    ),
  );
}
