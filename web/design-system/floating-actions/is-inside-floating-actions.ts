const menus = new WeakMap<Element, Element>();

/** Registers an open menu as part of the bar. */
export function registerOverflowMenu(bar: Element | null, menu: Element | null): void {
  if (!bar) return;
  if (menu) menus.set(bar, menu);
  else menus.delete(bar);
}

/** Whether a node lies in the bar or in its open menu. */
export function isInsideFloatingActions(bar: Element | null, node: EventTarget | null): boolean {
  if (!bar || !(node instanceof Node)) return false;
  return bar.contains(node) || (menus.get(bar)?.contains(node) ?? false);
}
