import { once } from "es-toolkit";

/** What a browser that translates the page has put in the place of each text. */
const translations = new WeakMap<Node, ChildNode>();
const known = new WeakSet<Node>();

const isNewTranslation = (node: Node | null | undefined): node is HTMLElement =>
  node?.nodeName === "FONT" && !known.has(node);

/** Returns a text's translation if that is in the page in its place, and otherwise the node itself. */
function getShown(node: Node): Node {
  const translation = node.parentNode ? undefined : translations.get(node);
  return translation?.parentNode ? translation : node;
}

/** Has what React does to a text done to its translation. A text that changes comes back, to be translated anew. */
const followTranslations = once(() => {
  const { removeChild, insertBefore } = Node.prototype;
  Node.prototype.removeChild = function <Child extends Node>(this: Node, child: Child): Child {
    const shown = getShown(child);
    if (shown.parentNode === this) removeChild.call(this, shown);
    return child;
  };
  Node.prototype.insertBefore = function <Child extends Node>(this: Node, child: Child, next: Node | null): Child {
    const shown = next && getShown(next);
    return insertBefore.call(this, child, shown?.parentNode === this ? shown : null) as Child;
  };
  const nodeValue = Object.getOwnPropertyDescriptor(Node.prototype, "nodeValue");
  Object.defineProperty(Node.prototype, "nodeValue", {
    ...nodeValue,
    set(this: Node, value: string | null) {
      const shown = getShown(this);
      nodeValue?.set?.call(this, value);
      if (shown !== this) shown.parentNode?.replaceChild(this, shown);
    },
  });
});

function rememberTranslations(changes: MutationRecord[]): void {
  for (const { removedNodes, addedNodes, previousSibling, nextSibling } of changes) {
    const [text] = removedNodes;
    if (!(text instanceof Text)) continue;
    // Some browsers replace a text in one step, others insert the translation beside it and then remove it.
    const translation = [addedNodes[0], previousSibling, nextSibling].find(isNewTranslation);
    if (!translation) continue;
    followTranslations();
    translations.set(text, translation);
    known.add(translation);
  }
}

/**
 * A browser that translates the page puts elements of its own in the place of texts, of which React knows nothing. The
 * DOM's functions stay the browser's own until that happens.
 */
export function tolerateTranslation(): void {
  new MutationObserver(rememberTranslations).observe(document, { childList: true, subtree: true });
}
