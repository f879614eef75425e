import { sum, sumBy } from "es-toolkit";
import { countDirectionChanges, cutStackedMarks, easeLayout, hasRtlLetters } from "@/foundation/format/ease-layout";
import { isBlock } from "../text/html-to-plain-text";
import { parseStyleSheet } from "./letter-styles";

/** So many marks too many are laid out at once, such as those that fill up an e-mail's preview. */
const MAX_EXCESS = 1000;

/** Laying out so many in one paragraph takes half a second, and twice as many take four times as long. */
const MAX_DIRECTION_CHANGES = 15_000;

/** Showing so many overridden directions takes a tenth of a second, and twice as many take four times as long. */
const MAX_OVERRIDES = 1000;

/** The closest block around a text or an image. */
function getParagraph({ parentElement: parent }: Node): Node | null {
  return !parent || (isBlock(parent) && parent.style.display !== "inline") ? parent : getParagraph(parent);
}

/** Whether an e-mail with these changes of direction in its texts and images would block the page. */
function hasLongParagraphs(page: HTMLElement, changes: Map<Node, number>): boolean {
  if (sum([...changes.values()]) <= MAX_DIRECTION_CHANGES) return false;
  const rules = [...page.querySelectorAll("style")].flatMap((element) => [...parseStyleSheet(element)]);
  const css = rules.map(({ cssText }) => cssText).join("\n");
  // Without a part that is read from right to left, numbers don't change the direction.
  const isRtl =
    hasRtlLetters(page.outerHTML) ||
    css.includes("direction: rtl") ||
    [page, ...page.querySelectorAll<HTMLElement>("[dir], [style]")].some(
      ({ dir, style }) => dir === "rtl" || style.direction === "rtl",
    );
  if (!isRtl) return false;
  // Any block may stand within a line then.
  if (/display: inline\b(?!-)/.test(css)) return true;
  const paragraphs = new Map<Node | null, number>();
  for (const [node, count] of changes) {
    const paragraph = getParagraph(node);
    paragraphs.set(paragraph, (paragraphs.get(paragraph) ?? 0) + count);
  }
  return sumBy([...paragraphs.values()], (count) => count ** 2) > MAX_DIRECTION_CHANGES ** 2;
}

/** Lets a browser lay out a parsed e-mail without blocking the page. Returns whether that is possible. */
export function easeEmailLayout(page: HTMLElement, length: number): boolean {
  if (page.querySelectorAll("bdo").length > MAX_OVERRIDES) return false;
  page.normalize();
  const changes = new Map<Node, number>();
  const walker = document.createTreeWalker(page, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const text = walker.currentNode as Text;
    if (text.parentElement?.matches("style")) continue;
    text.data = easeLayout(text.data, length);
    changes.set(text, countDirectionChanges(text.data));
  }
  for (const image of page.querySelectorAll("img")) changes.set(image, countDirectionChanges(image.alt));
  if (hasLongParagraphs(page, changes)) return false;
  const text = page.textContent;
  return text.length - cutStackedMarks(text).length <= MAX_EXCESS;
}
