import type { Element, Root } from "hast";

/**
 * Annotates each list item with its number and whether its list is ordered, for renderers that show numbers themselves.
 */
export function listNumberingPlugin() {
  return numberLists;
}

function numberLists(parent: Root | Element): void {
  for (const child of parent.children) {
    if (child.type !== "element") continue;
    if (child.tagName === "ol" || child.tagName === "ul") numberItems(child);
    numberLists(child);
  }
}

function numberItems(list: Element): void {
  const ordered = list.tagName === "ol";
  const { start } = list.properties;
  let listIndex = ordered && typeof start === "number" ? start : 1;
  for (const item of list.children)
    if (item.type === "element" && item.tagName === "li") item.properties = { listIndex: listIndex++, ordered };
}
