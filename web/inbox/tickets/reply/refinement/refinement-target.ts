import { dropRightWhile, dropWhile, escapeRegExp } from "es-toolkit";
import { Editor, Element, type Node, Path, type Point, Range, Text, Transforms } from "slate";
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

const contains = (range: Range, { anchor, focus }: Range) =>
  Range.includes(range, anchor) && Range.includes(range, focus);

/** Where the range has these whole words, in any case. Scripts without cases often put nothing between two words. */
function findWords(editor: Editor, range: Range, words: string): Range[] {
  const pattern = new RegExp(`(?<![\\p{LC}\\p{N}])${escapeRegExp(words)}(?![\\p{LC}\\p{N}])`, "giu");
  const found = [...Editor.nodes(editor, { at: range, match: Text.isText })].flatMap(([{ text }, path]) =>
    [...text.matchAll(pattern)].map(({ 0: match, index: offset }) => ({
      anchor: { path, offset },
      focus: { path, offset: offset + match.length },
    })),
  );
  return found.filter((at) => contains(range, at));
}

/** Puts the caret before a link at whose start it is, else behind it, so that what is written next isn't part of it. */
function leaveLink(editor: Editor): void {
  const [, path] = Editor.above(editor, { match: hasType("link") }) ?? [];
  if (!path || !editor.selection) return;
  const isAtStart = Editor.isStart(editor, editor.selection.anchor, path);
  Transforms.select(
    editor,
    isAtStart ? Editor.end(editor, Path.previous(path)) : Editor.start(editor, Path.next(path)),
  );
}

/** The links that lie wholly in the range, with how often the same words come before each. */
const getLinks = (editor: Editor, range: Range) =>
  [...Editor.nodes<Element>(editor, { at: range, match: hasType("link") })]
    .filter(([, path]) => contains(range, Editor.range(editor, path)))
    .map(([{ url }, path]) => {
      const words = Editor.string(editor, path).trim();
      const isBefore = ({ anchor }: Range) => Path.isBefore(anchor.path, path);
      return { path, url, words, index: findWords(editor, range, words).filter(isBefore).length };
    });

/** Links the same words of the new text, which ends at the caret. If there are none, the link follows it. */
function insertLink(editor: Editor, start: Point, { url, words, index }: ReturnType<typeof getLinks>[number]): void {
  if (!words || !editor.selection) return;
  const at = findWords(editor, { anchor: start, focus: editor.selection.anchor }, words)[index];
  if (at && !Editor.above(editor, { at, match: hasType("link") }))
    Transforms.wrapNodes(editor, { type: "link", url, children: [] }, { at, split: true });
  else {
    Transforms.insertText(editor, " ");
    Transforms.insertNodes(editor, { type: "link", url, children: [{ text: words }] });
  }
  leaveLink(editor);
}

/** Replaces the range by plain paragraphs, as one undo step. Links stay on their words, and images follow the text. */
export function replaceTarget(editor: Editor, range: Range, text: string): void {
  const images = [...Editor.nodes(editor, { at: range, match: hasType("image") })].map(([image]) => image);
  const links = getLinks(editor, range);
  const isWithinLink = Editor.above(editor, { at: range, match: hasType("link") }) !== undefined;
  HistoryEditor.withNewBatch(editor, () => {
    Transforms.select(editor, range);
    Editor.withoutNormalizing(editor, () => {
      for (const { path } of links.toReversed()) Transforms.unwrapNodes(editor, { at: path });
      Transforms.unwrapNodes(editor, { match: isList, split: true });
      Transforms.setNodes(editor, { type: "paragraph" }, { match: hasType("list-item") });
    });
    Transforms.delete(editor, { hanging: true });
    if (!isWithinLink) leaveLink(editor);
    const start = Editor.pointRef(editor, Editor.start(editor, editor.selection ?? range), { affinity: "backward" });
    for (const [index, line] of text.split("\n").entries()) {
      if (index > 0) Transforms.splitNodes(editor, { always: true });
      Transforms.insertText(editor, line);
    }
    for (const link of links) if (start.current) insertLink(editor, start.current, link);
    start.unref();
    if (images.length > 0) Transforms.insertNodes(editor, images);
  });
}
