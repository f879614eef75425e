/** Identifies an element from one markup to the next. */
export const KEY_ATTRIBUTE = "data-qtro-key";
/** Keeps an element, such as a loaded image, even where the widget has rendered a new one. */
const PRESERVE_ATTRIBUTE = "data-qtro-preserve";

function getKey(node: Node): string {
  if (!(node instanceof Element)) return node.nodeName;
  return `${node.nodeName} ${node.getAttribute(PRESERVE_ATTRIBUTE) ?? node.getAttribute(KEY_ATTRIBUTE)}`;
}

function patchAttributes(element: Element, next: Element): void {
  if (
    element instanceof HTMLInputElement &&
    next instanceof HTMLInputElement &&
    element.defaultValue !== next.defaultValue
  ) {
    // While the visitor types, the widget's value lags behind theirs. It only gets to clear the field.
    const isTyping = document.hasFocus() && element.matches(":focus");
    if (!next.defaultValue || !isTyping) element.value = next.defaultValue;
  }
  for (const name of element.getAttributeNames()) {
    if (!next.hasAttribute(name)) element.removeAttribute(name);
  }
  for (const { name, value } of next.attributes) {
    if (element.getAttribute(name) !== value) element.setAttribute(name, value);
  }
}

function patchChildren(parent: Node, next: Node): void {
  const unused = [...parent.childNodes];
  const children = [...next.childNodes].map((child) => {
    const index = unused.findIndex((old) => getKey(old) === getKey(child));
    const [kept] = index === -1 ? [] : unused.splice(index, 1);
    if (!kept) return child;
    if (kept instanceof Element && child instanceof Element) {
      patchAttributes(kept, child);
      patchChildren(kept, child);
    } else if (kept.nodeValue !== child.nodeValue) {
      kept.nodeValue = child.nodeValue;
    }
    return kept;
  });
  for (const old of unused) old.remove();
  for (const [index, child] of children.entries()) {
    const current = parent.childNodes[index] ?? null;
    if (current !== child) parent.insertBefore(child, current);
  }
}

/** Updates the content in place, so that focus, typed text, scroll positions and running animations survive. */
export function patchMarkup(parent: Node, markup: string): void {
  const template = document.createElement("template");
  template.innerHTML = markup;
  patchChildren(parent, template.content);
}
