const CANDIDATES = [
  "button:enabled",
  "a[href]",
  "input:enabled:not([type=hidden])",
  "select:enabled",
  "textarea:enabled",
  "[tabindex]:not(:disabled):not(input[type=hidden])",
]
  .map((selector) => `${selector}:not([tabindex^="-"])`)
  .join(",");

interface TabbableOptions {
  filter?: (element: HTMLElement) => boolean;
}

export function isHiddenElement(element: Element): boolean {
  if (element.closest("[inert], [hidden]")) return true;
  const { visibility } = getComputedStyle(element);
  if (visibility === "hidden" || visibility === "collapse") return true;
  for (let current: Element | null = element; current; current = current.parentElement)
    if (getComputedStyle(current).display === "none") return true;
  return false;
}

/** A disabled fieldset doesn't disable the content of its first legend. */
function isDisabledByFieldset(element: Element): boolean {
  const fieldset = element.parentElement?.closest("fieldset:disabled");
  if (!fieldset) return false;
  const legend = [...fieldset.children].find((child) => child instanceof HTMLLegendElement);
  return legend?.contains(element) ? isDisabledByFieldset(fieldset) : true;
}

/** Tab reaches only the checked button of a radio group, or each of them while none is checked. */
function isPassedOver(element: Element): boolean {
  if (!(element instanceof HTMLInputElement) || element.type !== "radio" || !element.name || element.checked) {
    return false;
  }
  const root = element.getRootNode() as Document | ShadowRoot;
  const group = root.querySelectorAll<HTMLInputElement>(`input[type=radio][name="${CSS.escape(element.name)}"]`);
  return [...group].some((other) => other.checked && other.form === element.form);
}

/** Whether the container has a control that Tab reaches while it is visible. Forces no layout, unlike `getTabbable`. */
export const hasFocusable = (container: Element | null): boolean => Boolean(container?.querySelector(CANDIDATES));

/** What Tab can reach inside the container, in the order of the document. */
export function getTabbable(container: Element | null | undefined, { filter }: TabbableOptions = {}): HTMLElement[] {
  if (!container) return [];
  return [...container.querySelectorAll<HTMLElement>(CANDIDATES)].filter(
    (element) =>
      !isHiddenElement(element) &&
      !isDisabledByFieldset(element) &&
      !isPassedOver(element) &&
      (!filter || filter(element)),
  );
}
