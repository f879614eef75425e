import type { KeyboardEvent } from "react";
import {
  CELL_SELECTOR,
  findTabbables,
  isFromMenu,
  isFromTextInput,
  ROW_SELECTOR,
  SCROLL_KEYS,
} from "../../elements/behavior/keyboard-navigation";

/**
 * Up and Down move between the messages, Home and End to the first and last, Enter to a message's first control.
 * Keys inside a control are the control's own, and the other scrolling keys scroll as usual.
 */
export function moveThroughMessages(event: KeyboardEvent<HTMLElement>): void {
  if (event.defaultPrevented || isFromTextInput(event) || isFromMenu(event)) return;
  const cells = [...event.currentTarget.querySelectorAll<HTMLElement>(`${ROW_SELECTOR} ${CELL_SELECTOR}`)];
  const index = event.target instanceof HTMLElement ? cells.indexOf(event.target) : -1;
  if (index === -1 && event.target !== event.currentTarget) return;

  // The application around a preview has shortcuts on some of these keys.
  if (SCROLL_KEYS.includes(event.code)) event.stopPropagation();

  const cell = cells[index];
  const targets: Record<string, HTMLElement | undefined> = {
    ArrowUp: cell ? cells[index - 1] : cells.at(-1),
    ArrowDown: cell ? cells[index + 1] : cells.at(-1),
    Home: cells[0],
    End: cells.at(-1),
    Enter: cell && findTabbables(cell)[0],
  };
  const target = targets[event.key];
  if (!target) return;
  event.preventDefault();
  if (target.tabIndex < 0) target.tabIndex = -1;
  target.focus();
}
