/** Much deeper, laying the elements out overflows the browser's stack. */
const MAX_DEPTH = 100;
/** A line costs as much as there are elements around it. */
const MAX_NESTING_PER_CHARACTER = 3;

/**
 * The HTML of an e-mail in which whatever is nested too deeply has become plain text. Undefined if there is so much
 * nesting, for the length of the e-mail, that laying it out would block the page.
 */
export function limitNesting(html: string): string | undefined {
  // An element's name can replace a member of its document or form, so only the walker and a range touch the elements.
  const walker = document.createTreeWalker(new DOMParser().parseFromString(html, "text/html"), NodeFilter.SHOW_ELEMENT);
  const root = walker.firstChild() as HTMLElement;
  let nesting = 0;

  function visitChildren(depth: number): void {
    if (!walker.firstChild()) return;
    do {
      nesting += depth;
      if (depth < MAX_DEPTH) visitChildren(depth + 1);
      else replaceByText(walker.currentNode);
    } while (walker.nextSibling());
    walker.parentNode();
  }
  visitChildren(1);
  return nesting > MAX_NESTING_PER_CHARACTER * html.length ? undefined : root.outerHTML;
}

function replaceByText(node: Node): void {
  const range = document.createRange();
  range.selectNodeContents(node);
  const text = new Text(range.toString());
  range.deleteContents();
  range.insertNode(text);
}
