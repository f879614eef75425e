/**
 * A browser that translates the page puts elements of its own in the place of texts. React, which knows nothing of it,
 * would fail to remove such a text or to insert something before it, and the whole screen would be gone. A text that
 * changes still needs an element of its own: beside other children, its old translation would stay.
 */
export function tolerateTranslation(): void {
  const { removeChild, insertBefore } = Node.prototype;
  Node.prototype.removeChild = function <Child extends Node>(this: Node, child: Child): Child {
    return child.parentNode === this ? (removeChild.call(this, child) as Child) : child;
  };
  Node.prototype.insertBefore = function <Child extends Node>(this: Node, child: Child, next: Node | null): Child {
    return insertBefore.call(this, child, next?.parentNode === this ? next : null) as Child;
  };
}
