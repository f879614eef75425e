import { tabbable } from "tabbable";

/** What Tab can reach inside the container, in its order. */
export const getTabbable = (container: Element | null | undefined): HTMLElement[] =>
  container ? (tabbable(container) as HTMLElement[]) : [];

/** Whether the container has a control that Tab reaches while it is displayed. Forces no layout, unlike `getTabbable`. */
export const hasFocusable = (container: Element | null): boolean =>
  container !== null && tabbable(container, { displayCheck: "none" }).length > 0;
