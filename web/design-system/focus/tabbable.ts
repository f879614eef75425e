import { tabbable } from "tabbable";

/** What opens above the page and manages its own focus. */
export const LAYERS =
  '[role="dialog"], [role="alertdialog"], [role="menu"], [role="listbox"], [data-floating-ui-portal]';

/** What Tab can reach inside the container, in its order. */
export const getTabbable = (container: Element | null | undefined): HTMLElement[] =>
  container ? (tabbable(container) as HTMLElement[]) : [];

/** What only explains something while it has the focus, such as an info icon. */
const EXPLANATION = "[role=img], [role=note], :is(div, span):not([role], [contenteditable])";

/** The first thing to fill in or press inside the container. */
export const getFirstControl = (container: Element | null | undefined): HTMLElement | undefined =>
  getTabbable(container).find((element) => !element.matches(EXPLANATION));

const FOCUSABLE = ':is(a[href], button, input, select, textarea, [tabindex]):not(:disabled, [tabindex^="-"])';

/** Whether the container has a control that Tab reaches while it is displayed. Needs no styles, unlike `getTabbable`. */
export const hasFocusable = (container: Element | null): boolean => Boolean(container?.querySelector(FOCUSABLE));
