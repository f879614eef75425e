/*
 * Carries a caret position between Lexical and Slate by way of a line number and an offset within
 * that line. Each engine has a function that lists its lines and one that measures the pieces of a
 * line, and both sides have to count alike: if one changes, the other must follow. Reading a point
 * adds up the sizes in front of it, and setting one uses them up again from the start of the line.
 * The $ functions need an active Lexical editor state.
 */
import { $isListNode } from "@lexical/list";
import { clamp, sumBy } from "es-toolkit";
import { $getRoot, $isElementNode, $isTextNode, type ElementNode, type LexicalNode, type PointType } from "lexical";
import { Editor, Element, type Node, Path, type Point, Text } from "slate";
import { isInlineNode } from "@/conversation/ticket-text/rich-text-document";
import { TicketSignatureNode } from "./ticket-nodes";

/**
 * A place in the text that means the same in both engines, which split text into nodes differently. `line` counts the
 * blocks that hold text; in `offset` an image counts as one character.
 */
export interface TextPosition {
  line: number;
  offset: number;
}

/**
 * Lists and signatures hold no text of their own, so their children are the lines; isLine passes
 * over the same wrappers in the model.
 */
const $getLines = (parent: ElementNode = $getRoot()): LexicalNode[] =>
  parent
    .getChildren()
    .flatMap((node) => ($isListNode(node) || node instanceof TicketSignatureNode ? $getLines(node) : node));

/**
 * Images and line breaks count as 1; in the model a line feed is also one character of its leaf.
 */
function $getSize(node: LexicalNode): number {
  if ($isElementNode(node)) return sumBy(node.getChildren(), $getSize);
  return $isTextNode(node) ? node.getTextContentSize() : 1;
}

export function $toPosition(point: PointType): TextPosition {
  const lines = $getLines();
  let node: LexicalNode = point.getNode();
  const line = lines.findIndex((candidate) => candidate.is(node) || candidate.isParentOf(node));
  if (line === -1) {
    // The point is between blocks.
    const next = $isElementNode(node) ? node.getChildAtIndex(point.offset) : null;
    // Takes the first line in or at the block behind the point. With none behind it, the last line
    // with an infinite offset stands for its end, as both setters run past all pieces then.
    const nextLine = lines.findIndex((candidate) => next?.is(candidate) || next?.isParentOf(candidate));
    return nextLine === -1 ? { line: lines.length - 1, offset: Infinity } : { line: nextLine, offset: 0 };
  }
  // In an element the point's offset counts children, so it is turned into the size of the
  // children before it.
  let offset = $isElementNode(node) ? sumBy(node.getChildren().slice(0, point.offset), $getSize) : point.offset;
  // Climbs to the line and adds what precedes on each level, so text before a link counts for a
  // point inside the link.
  for (; !node.is(lines[line]); node = node.getParentOrThrow()) offset += sumBy(node.getPreviousSiblings(), $getSize);
  return { line, offset };
}

function $findPoint(parent: ElementNode, offset: number): [key: string, offset: number, type: "text" | "element"] {
  let rest = offset;
  for (const [index, child] of parent.getChildren().entries()) {
    const size = $getSize(child);
    // At a border the earlier text wins: in "ab", image, "cd", offset 2 is the end of "ab" and
    // offset 3 the start of "cd".
    if ($isTextNode(child) && rest <= size) return [child.getKey(), rest, "text"];
    // The strict comparison puts an offset at the end of a link behind the link, not into it.
    if ($isElementNode(child) && rest < size) return $findPoint(child, rest);
    // Here the child is an image or a line break, which can't hold a point, so the parent gets one
    // in front of it.
    if (rest === 0 && !$isElementNode(child)) return [parent.getKey(), index, "element"];
    rest -= size;
  }
  return [parent.getKey(), parent.getChildrenSize(), "element"];
}

export function $setPoint(point: PointType, { line, offset }: TextPosition): void {
  const lines = $getLines();
  // The other engine may have more lines at the moment, so the number is limited to those that
  // exist. Without any line the point stays as it is.
  const block = lines[clamp(line, 0, lines.length - 1)];
  if ($isElementNode(block)) point.set(...$findPoint(block, offset));
  else if (block) point.set(block.getParentOrThrow().getKey(), block.getIndexWithinParent(), "element");
}

const isLine = (node: Node) => Element.isElement(node) && !isInlineNode(node) && node.children.every(isInlineNode);

const getLinePaths = (model: Editor): Path[] =>
  [...Editor.nodes(model, { at: [], match: isLine, mode: "highest" })].map(([, path]) => path);

/**
 * With voids set, the text inside an image is visited too; otherwise the image would be missing
 * from the count.
 */
const getPieces = (model: Editor, line: Path) =>
  [...Editor.nodes(model, { at: line, match: Text.isText, voids: true })].map(([{ text }, path]) => {
    const isImage = Editor.void(model, { at: path }) !== undefined;
    return { path, isImage, size: isImage ? 1 : text.length };
  });

export function fromModelPoint(model: Editor, { path, offset }: Point): TextPosition {
  const lines = getLinePaths(model);
  const line = Math.max(
    0,
    lines.findIndex((candidate) => Path.isAncestor(candidate, path)),
  );
  const before = getPieces(model, lines[line] ?? []).filter((piece) => Path.isBefore(piece.path, path));
  // A point at offset 1 in "cd" behind "ab" and an image gives 1 + 2 + 1 = 4.
  return { line, offset: offset + sumBy(before, ({ size }) => size) };
}

export function toModelPoint(model: Editor, { line, offset }: TextPosition): Point {
  const linePath = getLinePaths(model)[line] ?? [];
  let rest = offset;
  for (const { path, isImage, size } of getPieces(model, linePath)) {
    // An image never takes the caret: its 1 is used up and the search goes on in the next text.
    if (!isImage && rest <= size) return { path, offset: rest };
    rest -= size;
  }
  return Editor.end(model, linePath);
}
