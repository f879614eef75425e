import { dropRightWhile, dropWhile } from "es-toolkit";
import { Editor, Element, type Node, Path, Range, Text, Transforms } from "slate";
import { HistoryEditor } from "slate-history";
import { isList } from "@/composer/ticket/editable-document";
import { isSignatureBlock } from "@/composer/ticket/signature-block";

export interface RefinementTarget {
  text: string;
  /** What the refined text replaces; absent when there is no text. */
  textRange?: Range;
}

const getBlockPath = (editor: Editor, at: Path) =>
  Editor.above(editor, { at, match: (node) => Element.isElement(node) && Editor.isBlock(editor, node) })?.[1] ?? [];

interface Piece {
  text: string;
  range: Range;
  /** The path of its block. */
  block: Path;
}

const isBlank = ({ text }: Piece) => text === "";
/** Leaves out the empty lines before and after the text. */
const trim = (pieces: Piece[]) => dropWhile(dropRightWhile(pieces, isBlank), isBlank);

/** The selected text, or else all of it, with a line feed between blocks. The signature is never part of it. */
export function getRefinementTarget(editor: Editor, selection = editor.selection): RefinementTarget {
  if (editor.children.length === 0) return { text: "" };
  const at = selection && Range.isExpanded(selection) ? selection : Editor.range(editor, []);
  const signatureIndex = editor.children.findIndex(isSignatureBlock);
  const all = [...Editor.nodes(editor, { at, match: Text.isText })].flatMap(([leaf, path]) => {
    const range = Range.intersection({ anchor: Editor.start(editor, path), focus: Editor.end(editor, path) }, at);
    if (!range || path[0] === signatureIndex) return [];
    return { text: leaf.text.slice(range.anchor.offset, range.focus.offset), range, block: getBlockPath(editor, path) };
  });
  // A range can't skip the signature, so text below it counts only when there is none above.
  const above = trim(all.filter(({ block }) => (block[0] ?? 0) < signatureIndex));
  const pieces = above.length > 0 ? above : trim(all);
  const [first, last] = [pieces[0], pieces.at(-1)];
  if (!first || !last) return { text: "" };
  const texts = pieces.map(({ text, block }, index) =>
    Path.equals(block, pieces[index - 1]?.block ?? block) ? text : `\n${text}`,
  );
  return { text: texts.join(""), textRange: { anchor: first.range.anchor, focus: last.range.focus } };
}

const hasType = (type: Element["type"]) => (node: Node) => Element.isElement(node) && node.type === type;

/** Replaces the range by plain paragraphs, as one undo step. Images that were in it follow the new text. */
export function replaceTarget(editor: Editor, range: Range, text: string): void {
  const images = [...Editor.nodes(editor, { at: range, match: hasType("image") })].map(([image]) => image);
  HistoryEditor.withNewBatch(editor, () => {
    Transforms.select(editor, range);
    Editor.withoutNormalizing(editor, () => {
      Transforms.unwrapNodes(editor, { match: isList, split: true });
      Transforms.setNodes(editor, { type: "paragraph" }, { match: hasType("list-item") });
    });
    Transforms.delete(editor, { hanging: true });
    for (const [index, line] of text.split("\n").entries()) {
      if (index > 0) Transforms.splitNodes(editor, { always: true });
      Transforms.insertText(editor, line);
    }
    if (images.length > 0) Transforms.insertNodes(editor, images);
  });
}
