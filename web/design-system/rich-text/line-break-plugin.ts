import type { Element, Root, RootContent } from "hast";

/** Drops the breaks at the ends of a paragraph's lines, each of which is shown as a line anyway. */
export function lineBreakPlugin() {
  return (root: Root) => dropSpareBreaks(root, false);
}

const startsLine = (node: RootContent | undefined) => node?.type === "text" && node.value.startsWith("\n");

function dropSpareBreaks(parent: Root | Element, isInParagraph: boolean): void {
  const isSpare = (child: RootContent, at: number) =>
    isInParagraph && child.type === "element" && child.tagName === "br" && startsLine(parent.children[at + 1]);
  parent.children = parent.children.filter((child, at) => !isSpare(child, at));
  for (const child of parent.children)
    if (child.type === "element") dropSpareBreaks(child, isInParagraph || child.tagName === "p");
}
