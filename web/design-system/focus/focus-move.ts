import { getTabbable } from "./tabbable";

export function focusFirstTabbable(container: Element | null | undefined): boolean {
  const first = getTabbable(container)[0];
  first?.focus();
  return first !== undefined;
}

interface FocusNextOptions {
  /** An element to skip, with its descendants. */
  exclude?: Element | null;
  root?: Element;
}

/**
 * Focuses the first tabbable element inside the given one, else the next one after it.
 * @public
 */
export function focusNextTabbable(element: Element, { exclude, root = document.body }: FocusNextOptions = {}): boolean {
  const reachable = getTabbable(root).filter((candidate) => !exclude?.contains(candidate));
  const inside = reachable.find((candidate) => candidate !== element && element.contains(candidate));
  const at = reachable.indexOf(element as HTMLElement);
  const target = inside ?? (at === -1 ? undefined : reachable[at + 1]);
  target?.focus();
  if (exclude?.contains(document.activeElement)) target?.focus();
  return target !== undefined && target === document.activeElement;
}

export function focusTabbableAfter(container: Element, { exclude }: Pick<FocusNextOptions, "exclude"> = {}): boolean {
  const next = getTabbable(document.body).find(
    (candidate) =>
      !exclude?.contains(candidate) &&
      container.compareDocumentPosition(candidate) === Node.DOCUMENT_POSITION_FOLLOWING,
  );
  next?.focus();
  return next !== undefined;
}

/** The browser puts the caret at the end of an input that gets the focus, but at the start of a longer text. */
export function placeCaretAtEnd(field: Element | null | undefined): void {
  if (field instanceof HTMLTextAreaElement) field.setSelectionRange(field.value.length, field.value.length);
}
