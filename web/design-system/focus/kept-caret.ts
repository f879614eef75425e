import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isCharacterKey, isTextKey } from "@/foundation/keyboard/is-text-key";
import { getLatinLetter } from "@/foundation/keyboard/keyboard-keys";
import { type Draft, getDraftOf } from "./drafts";
import { getScreen } from "./focus-successor";
import { changeWaitingText, isWaiting } from "./waiting-field";

/** The field in which somebody wrote last. */
let lastField: Element | null = null;
/** The one that had the caret until the last press. */
let leftField: Element | null = null;

const CHOICES = "input:is([type=checkbox], [type=radio])";
/** Selects what text is written into, but not the tags that are already in a field. */
export const TEXT_FIELDS =
  "input:not([type=checkbox], [type=radio]), textarea, [contenteditable=true]:not([data-tag] *)";
/** With the space between those of a toolbar or of a composer's picker. */
const CONTROLS = `a, button, label, summary, ${CHOICES}, [role=button], [role=tab], [role=option], [role^=menu],
  [role=toolbar], [data-picker-layer]`;
/** They take the caret, or need the whole press. */
const NO_CONTROLS = `${TEXT_FIELDS}, select, [draggable=true]`;

/** Where somebody has pressed, until they write or press another control by key. What is around it may outlast it. */
let pressed: { element: Element; around: EventTarget[]; path: string } | undefined;

/** What somebody has clicked last, unless they use the keyboard by now. */
export function getClicked(): Element | null | undefined {
  const focused = document.activeElement;
  return pressed?.element ?? (focused?.matches(":focus-visible") ? undefined : focused);
}

export const isPointing = (): boolean => Boolean(getClicked());

/** Whether somebody is writing where a press leaves the caret. */
export const isWriting = (): boolean => isWaiting() || getDraftOf(document.activeElement) !== undefined;

/** Whether somebody has just clicked while writing, and may write on. */
export const isWritingOn = (): boolean => isWriting() && isPointing();

function handleMouseDown(event: MouseEvent): void {
  const { target } = event;
  if (!(target instanceof Element)) return;
  if (isTypingTarget(document.activeElement)) leftField = document.activeElement;
  // A menu gives the focus back to what was pressed before, unless that was left by key.
  if (!pressed || !target.closest("[role=menu], [role=listbox]")) {
    const element = target.closest("label")?.control ?? target;
    pressed = { element, around: event.composedPath(), path: location.pathname };
  }
  const isControl = !target.closest(NO_CONTROLS) && (isWaiting() || target.closest(CONTROLS));
  if (!isControl) changeWaitingText(() => "");
  else if (isWriting() && !document.activeElement?.contains(target)) event.preventDefault();
}

/** A label gives the focus to its checkbox, whatever became of the press. */
function handleClick(event: MouseEvent): void {
  const { target } = event;
  const control = target instanceof Element && target.closest("label")?.control;
  if (!control || control === target || !control.matches(CHOICES) || !isWriting()) return;
  event.preventDefault();
  control.click();
}

const isShown = (element: Element | null | undefined): element is Element =>
  element?.checkVisibility({ visibilityProperty: true }) === true && !element.closest("[inert]");

const hasText = (field: Element | null): boolean =>
  Boolean(field?.isConnected && ("value" in field ? field.value : field.textContent));

/** What was begun for the team goes on there, not in the message to the customer that is beside the press. */
function findBegunNote(): Draft | undefined {
  const draft = isShown(leftField) && hasText(leftField) ? getDraftOf(leftField) : undefined;
  return draft?.isForCustomer ? undefined : draft;
}

/** The text that belongs to an element: in the nearest part of its dialog, window or page that has any. */
function findDraftBeside(element: Element): Pick<Draft, "focus"> | undefined {
  const dialog = element.closest('[role="dialog"]');
  const end = dialog ?? element.closest("body > *");
  for (let part = end && element; part; part = part === end ? null : part.parentElement) {
    const panel = part;
    const fields = [...panel.querySelectorAll<HTMLElement>(TEXT_FIELDS)].filter(isShown);
    if (fields.length === 0) continue;
    const last = fields.find((field) => field === lastField);
    // Words for one field of a form are for no other.
    const draft = last ? getDraftOf(last) : fields.map(getDraftOf).find(Boolean);
    if (draft?.isForCustomer) return findBegunNote() ?? draft;
    // Digits behind a number would make another one of it.
    const isOnly = dialog && fields.length === 1 && !fields[0]?.matches("[role=spinbutton]");
    return draft ?? (isOnly ? fields[0] : undefined);
  }
}

/** Whether somebody has just clicked while writing, or beside a text, and may write on there. */
export function isClickedBesideText(): boolean {
  const clicked = getClicked();
  return Boolean(clicked && (isWriting() || findDraftBeside(clicked)));
}

/** Keys of accents, on-screen keyboards and dictation, which name no character. */
const NAMELESS_TEXT = ["Dead", "Unidentified", "Process"];

/** What was pressed last, if the focus is there only for that reason and belongs to no menu. */
function findPressed(focused: Element | null): Element | undefined {
  if (!pressed || pressed.path !== location.pathname || !focused || isTypingTarget(focused)) return;
  const isMenu = focused.closest("[role=menu], [role=listbox], [role=combobox][aria-expanded=true]");
  // What was pressed may be gone: a value is replaced by the field that edits it, and that by the new value.
  const places = focused === document.body ? pressed.around : [pressed.element, focused];
  const element = places.find((place) => place instanceof Element && place.closest("body > *")) ?? getScreen();
  if (!isMenu && element instanceof Element && focused.contains(element)) return element;
}

function handleKey(event: KeyboardEvent): void {
  const { key, ctrlKey, metaKey, defaultPrevented } = event;
  const focused = document.activeElement;
  if (isTypingTarget(focused)) lastField = focused;
  const isText = isTextKey(event) || NAMELESS_TEXT.includes(key);
  const isChord = !isText && (ctrlKey || metaKey);
  const isSending = isChord && key === "Enter";
  const isPaste = isChord && getLatinLetter(event) === "V";
  const isCopy = isChord && getLatinLetter(event) === "C";
  // The first blank presses the control once more, or scrolls if no text is begun. Copied words are about to be pasted.
  const isPress = key === " " && (focused?.matches(CONTROLS) || !hasText(lastField));
  // Other keys scroll, close or switch something. Whoever has clicked still goes on from there.
  const isUse = isText || isCharacterKey(event) || key === "Enter" || key === "Tab";
  if (!isUse || isPress || isCopy) return;
  const element = findPressed(focused);
  pressed = undefined;
  if (!element || defaultPrevented || !(isText || isSending || isPaste)) return;
  const draft = findDraftBeside(element);
  // The browser writes the character, or pastes, where the focus is by then. Nowhere, if no text is meant.
  if (draft) draft.focus();
  else if (focused instanceof HTMLElement) focused.blur();
  if (draft && isSending) document.activeElement?.dispatchEvent(new KeyboardEvent("keydown", event));
}

/**
 * Keeps the caret where somebody writes. A press on a control leaves it there, as everything does that the browser
 * doesn't focus. Where nothing has it, as after a click on a customer's message, the next character leads back to the
 * text beside that. Returns a function that stops this.
 */
export function keepCaret(): () => void {
  document.addEventListener("mousedown", handleMouseDown, true);
  document.addEventListener("click", handleClick);
  // After the page's own keys, such as shortcuts.
  window.addEventListener("keydown", handleKey);
  return () => {
    document.removeEventListener("mousedown", handleMouseDown, true);
    document.removeEventListener("click", handleClick);
    window.removeEventListener("keydown", handleKey);
  };
}
