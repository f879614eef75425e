import type { Element, Root, RootContent } from "hast";

/** Marks what the pattern matches outside of code. The pattern needs a group around the whole match. */
export function markWordsPlugin(pattern: RegExp | undefined) {
  if (!pattern) return;
  const markWords = (parent: Root | Element): void => {
    parent.children = parent.children.flatMap((child): RootContent[] => {
      if (child.type === "element" && !["code", "pre"].includes(child.tagName)) markWords(child);
      if (child.type !== "text") return [child];
      return child.value.split(pattern).map((value, at) => {
        const text = { type: "text" as const, value };
        return at % 2 === 0 ? text : { type: "element", tagName: "mark", properties: {}, children: [text] };
      });
    });
  };
  return markWords;
}
