import { getClicked, isPointing, TEXT_FIELDS } from "./kept-caret";

/** Whether a choice, such as a checkbox, has just been clicked: a field that it reveals takes the focus. */
export const isChoiceClicked = (): boolean =>
  getClicked()?.matches("[type=checkbox], [type=radio], [role=radio]") === true;

/** The same for an option of a list. */
export const isOptionClicked = (): boolean =>
  isPointing() && document.activeElement?.matches("[role=option], [role=combobox]") === true;

/** The text field that comes after the focused control, as near to it as there is one. */
function findFieldAhead(): HTMLElement | undefined {
  const focused = document.activeElement;
  const isAhead = (field: Element) => focused?.compareDocumentPosition(field) === Node.DOCUMENT_POSITION_FOLLOWING;
  for (let part = focused?.parentElement; part; part = part.parentElement) {
    const field = [...part.querySelectorAll<HTMLElement>(TEXT_FIELDS)].find(isAhead);
    if (field) return field;
  }
}

/**
 * Call this after a choice that a text completes, such as an operator's. If it was made with the pointer, the field for
 * that text gets the focus: the one that follows, unless the caller names another.
 */
export function goOnToField(field?: HTMLElement | null): void {
  if (isPointing()) (field ?? findFieldAhead())?.focus();
}
