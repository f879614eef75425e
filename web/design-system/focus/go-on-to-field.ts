/** Selects what text is written into, but not the tags that are already in a field. */
export const TEXT_FIELDS =
  "input:not([type=checkbox], [type=radio]), textarea, [contenteditable=true]:not([data-tag] *)";

/** For what a click does: whether it was the pointer's. The keyboard stays where it is. */
export const isClicked = (): boolean => !document.activeElement?.matches(":focus-visible");

/** A picker's trigger keeps the focus while somebody chooses from its list. */
const CHOICES = ":is([type=checkbox], [type=radio], [role=radio], [role=combobox])";

/** For the `autoFocus` of a field that a choice brings up: whether that was clicked, and not what has opened the page. */
export const isChoiceClicked = (): boolean => isClicked() && document.activeElement?.matches(CHOICES) === true;

/** The text field that comes after the focused control, as near to it as there is one. */
function findFieldAhead(): HTMLElement | undefined {
  const focused = document.activeElement;
  const isAhead = (field: Element) => focused?.compareDocumentPosition(field) === Node.DOCUMENT_POSITION_FOLLOWING;
  for (let part = focused?.parentElement; part; part = part.parentElement) {
    const field = [...part.querySelectorAll<HTMLElement>(TEXT_FIELDS)].find(isAhead);
    if (field) return field;
  }
}

/** After a choice that a text completes, such as an operator's, a click leads on to the text: the next one by default. */
export function goOnToField(field?: HTMLElement | null): void {
  if (isClicked()) (field ?? findFieldAhead())?.focus();
}
