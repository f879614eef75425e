import {
  countDirectionChanges,
  cutStackedMarks,
  easeLayout,
  hasRtlLetters,
  splitForLayout,
} from "@/foundation/format/ease-layout";

/** So many marks too many are laid out at once, such as those that fill up an e-mail's preview. */
const MAX_EXCESS = 1000;

/** Laying out so many in one paragraph takes a tenth of a second, and twice as many take four times as long. */
const MAX_DIRECTION_CHANGES = 5000;

/** Showing so many overridden directions takes a tenth of a second, and twice as many take four times as long. */
const MAX_OVERRIDES = 1000;

function createBox(text: string, display: string): HTMLElement {
  const box = document.createElement("span");
  box.style.setProperty("display", display, "important");
  box.textContent = text;
  return box;
}

function createBoxes(text: string): (HTMLElement | string)[] {
  const parts = splitForLayout(text, true);
  if (parts.length > 1) return parts.map((part) => createBox(part, "block"));
  // A box would swallow the space between its words and those beside it.
  const start = text.length - text.trimStart().length;
  const end = text.trimEnd().length;
  return [text.slice(0, start), createBox(text.slice(start, end), "inline-block"), text.slice(end)];
}

/** Whether a part of the e-mail is read from right to left. A backslash may hide the word in a style. */
const hasRtlParts = ({ outerHTML }: HTMLElement) => /\brtl\b|\\/i.test(outerHTML) || hasRtlLetters(outerHTML);

/** Makes the texts of an e-mail easy to lay out. After many changes of direction, each text gets a box of its own. */
function easeTexts(page: HTMLElement, length: number): void {
  const isRtl = hasRtlParts(page);
  let total = 0;
  function isTooMuch(text: string): boolean {
    if (!isRtl) return false;
    const changes = countDirectionChanges(text);
    total += changes;
    return changes > 0 && total > MAX_DIRECTION_CHANGES;
  }
  for (const image of page.querySelectorAll("img")) if (isTooMuch(image.alt)) image.alt = "";
  const walker = document.createTreeWalker(page, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  for (const text of texts) {
    if (text.parentElement?.matches("style")) continue;
    text.data = easeLayout(text.data, length);
    if (isTooMuch(text.data)) text.replaceWith(...createBoxes(text.data));
  }
}

/** Lets a browser lay out a parsed e-mail without blocking the page. Returns whether that is possible. */
export function easeEmailLayout(page: HTMLElement, length: number): boolean {
  const overrides = page.querySelectorAll("bdo");
  if (overrides.length > MAX_OVERRIDES) for (const element of overrides) element.replaceWith(...element.childNodes);
  page.normalize();
  easeTexts(page, length);
  const text = page.textContent;
  return text.length - cutStackedMarks(text).length <= MAX_EXCESS;
}
