/*
 * Recognizes, creates, reads and copies the nodes of rich-text documents. The type guards accept
 * unknown values and decide by structure, and the recursive functions rely on them to tell
 * elements, which have children, from leaves, which have text.
 */
import type {
  RichTextDocument,
  RichTextElement,
  RichTextLeaf,
  RichTextNode,
} from "@/services/fernholt/tickets/rich-text.types";

export const isLeaf = (node: unknown): node is RichTextLeaf =>
  typeof node === "object" && node !== null && "text" in node && typeof node.text === "string";

export const isElement = (node: unknown): node is RichTextElement =>
  typeof node === "object" && node !== null && "children" in node && Array.isArray(node.children);

/**
 * Images and links are elements but stand within a line, so they don't count as blocks.
 */
export const isInlineNode = (node: RichTextNode): boolean =>
  !isElement(node) || node.type === "link" || node.type === "image";

export const getEmptyParagraph = (): RichTextElement => ({ type: "paragraph", children: [{ text: "" }] });

export const plainTextToDocument = (text: string): RichTextDocument => [{ type: "paragraph", children: [{ text }] }];

/** The document of a canned response or a signature. Older records have only `text`. */
export function readDocument({ richTextObj, text }: { richTextObj?: RichTextDocument; text?: string }) {
  // An empty document falls back to the text too.
  if (richTextObj?.length) return richTextObj;
  return text ? plainTextToDocument(text) : [];
}

/** One line for each block. */
export function getPlainText(nodes: readonly RichTextNode[]): string {
  const texts = nodes.map((node) => (isElement(node) ? getPlainText(node.children) : node.text));
  // Inline siblings are joined directly, so "a" and a link "b" give "ab", while two paragraphs
  // give "a" and "b" on separate lines. One block among the siblings is enough for line breaks.
  return texts.join(nodes.every(isInlineNode) ? "" : "\n");
}

export function getImages(nodes: readonly RichTextNode[]): RichTextElement[] {
  // The search ends at an image; its own children aren't visited.
  return nodes.filter(isElement).flatMap((node) => (node.type === "image" ? [node] : getImages(node.children)));
}

/** Whether there is anything to see besides white space. */
export function hasContent(nodes: readonly RichTextNode[]): boolean {
  return nodes.some((node) => {
    if (!isElement(node)) return isLeaf(node) && node.text.trim() !== "";
    // Mentions and snippets keep what they show in fields, so they count even if their children
    // are empty.
    return node.type === "image" || Boolean(node.content || node.agentName) || hasContent(node.children);
  });
}

/** Copies the nodes, children first, replacing each by what `change` returns for it. */
export function mapNodes(
  nodes: readonly RichTextNode[],
  change: (node: RichTextNode) => RichTextNode | RichTextNode[],
): RichTextNode[] {
  // The callback gets a shallow copy whose children are already changed. Returning several nodes
  // puts them all in its place, and an empty array removes it.
  return nodes.flatMap((node) =>
    change(isElement(node) ? { ...node, children: mapNodes(node.children, change) } : { ...node }),
  );
}
