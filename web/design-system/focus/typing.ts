import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isTextKey } from "@/foundation/keyboard/is-text-key";
import { getLatinLetter } from "@/foundation/keyboard/keyboard-keys";
import { isShortcutCharacter } from "@/foundation/keyboard/shortcuts";
import { isJustMoved } from "@/foundation/react/use-rows-at-rest";
import { lastPress } from "@/foundation/react/use-value-at-rest";
import { isFocusFree, rememberFocus } from "./focus-return";

/** What belongs to a text. */
const TOOLS = '[role=toolbar], [aria-label="Message editor"]';
/** A dialog or menu, but not the card of something that the pointer rests on. */
const OPEN = '[role="dialog"]:not([data-side]), [role="menu"]';
const CONTROLS = "a, button, summary, input, [role=button], [role=tab]";

/** Each focuses a message box on the page, which writes to a customer. */
export const messageBoxes: (() => void)[] = [];

/** The text that had the caret until the last press. */
let left: { text: Element; isMessage: boolean; goBack: () => void } | undefined;
/** What is typed is for nobody until the next press. */
let isSilent = false;
/** Somebody uses the pointer, and not Tab. */
let isPointing = false;
let isDropping = false;
/** What had the focus for the last letter, and for the key that is held down. */
let letterOn: Element | null = null;
let heldOn: Element | null = null;

/** Call this when a conversation opens by itself: it gets nothing of what was meant for the one before. */
export function silence(left = '[aria-label="Message editor"] *'): void {
  isSilent = true;
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && focused.matches(left)) focused.blur();
}

/** Call this for a press outside the page. */
export function endSilence(): void {
  isSilent = false;
}

export const isSilenced = () => isSilent;

function handleMouseDown(event: MouseEvent): void {
  const target = event.target as Element;
  const focused = document.activeElement;
  isPointing = true;
  letterOn = null;
  isDropping = isJustMoved(event);
  if (isDropping) {
    drop(event);
    return;
  }
  isSilent = false;
  if (focused && isTypingTarget(focused)) {
    left = {
      text: focused,
      isMessage: focused.matches('[aria-label="Message editor"] *'),
      goBack: rememberFocus().giveBack,
    };
    if (target.closest(TOOLS) && !isTypingTarget(target) && !focused.contains(target)) event.preventDefault();
  } else if (!left?.text.isConnected) left = undefined;
}

/** Nobody has meant the row that has just come under the pointer. */
function drop(event: MouseEvent): void {
  event.preventDefault();
  event.stopImmediatePropagation();
  silence("*");
}

function handleClick(event: MouseEvent): void {
  Object.assign(lastPress, { at: performance.now(), key: "" });
  if (isDropping && event.detail > 0) drop(event);
}

/** A blank or Enter right after a letter belongs to a sentence, and a held key has pressed what it was meant for. */
function guardKey(event: KeyboardEvent): void {
  const { key, repeat, altKey } = event;
  const focused = document.activeElement;
  const isWriting = isTypingTarget(focused);
  Object.assign(lastPress, { at: performance.now(), key });
  if (key === "Tab") isPointing = false;
  if (isWriting || key === "Tab" || (altKey && key.startsWith("Arrow"))) isSilent = false;
  if (!repeat) heldOn = focused;
  const isPress = !isWriting && (key === "Enter" || key === " " || isShortcutCharacter(key));
  // In a menu, letters lead to an item, which Enter chooses.
  const isInSentence = isPress && focused === letterOn && !(key === "Enter" && focused?.role === "menu");
  const isHeld = repeat && key === "Enter" && !(isWriting && focused === heldOn);
  if (isInSentence || isHeld) {
    event.preventDefault();
    event.stopImmediatePropagation();
    if (key === "Enter") letterOn = null;
    return;
  }
  if (isPress && !isFocusFree()) isSilent = false;
  letterOn = isTextKey(event) && !isPress ? focused : null;
}

const isShown = (element: Element) =>
  element.checkVisibility({ visibilityProperty: true }) && !element.closest("[inert]");

/** The browser writes the character, or pastes, where the focus is by then. */
function leadToText(event: KeyboardEvent): void {
  const focused = document.activeElement;
  const isPaste = (event.ctrlKey || event.metaKey) && getLatinLetter(event) === "V";
  if (event.defaultPrevented || isSilent || isTypingTarget(focused) || !(isTextKey(event) || isPaste)) return;
  // Whoever has come to a control by Tab means that, and the first blank presses what was clicked.
  if (!isFocusFree() && (!isPointing || (event.key === " " && focused?.matches(CONTROLS)))) return;
  if (document.querySelector(OPEN)) return;
  if (left && !left.isMessage) {
    if (isShown(left.text)) left.goBack();
  } else if (event.key !== " " || left) messageBoxes.at(-1)?.();
}

/** Lets what is typed go on in the text that somebody has left by a press. Returns a function that stops this. */
export function keepCaret(): () => void {
  const options = { capture: true };
  addEventListener("mousedown", handleMouseDown, options);
  addEventListener("click", handleClick, options);
  addEventListener("keydown", guardKey, options);
  // After the page's own keys, such as shortcuts.
  addEventListener("keydown", leadToText);
  return () => {
    removeEventListener("mousedown", handleMouseDown, options);
    removeEventListener("click", handleClick, options);
    removeEventListener("keydown", guardKey, options);
    removeEventListener("keydown", leadToText);
  };
}
