import { type RefObject, useEffect } from "react";
import { enterText } from "@/foundation/keyboard/enter-text";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isTextKey } from "@/foundation/keyboard/is-text-key";
import { isShortcutCharacter } from "@/foundation/keyboard/shortcuts";
import { useLatest } from "@/foundation/react/use-latest";
import { LAYERS } from "./layers";

interface TypingPlace {
  elementRef: RefObject<Element | null>;
  focus: (text: string) => void;
}

/** The newest comes last. */
const places: TypingPlace[] = [];

/**
 * Declares the field for which text is meant when nobody has chosen another, such as the message box of the open
 * conversation. `focus` puts the caret there, at once where it can. While the field takes no text, it keeps the first
 * character, which it gets, and the following ones. The element is the field or anything beside it, and tells to which
 * dialog it belongs.
 */
export function useTypingPlace(
  elementRef: RefObject<Element | null>,
  focus: (text: string) => void,
  isEnabled = true,
): void {
  const latest = useLatest(focus);
  useEffect(() => {
    if (!isEnabled) return;
    const place = { elementRef, focus: (text: string) => latest.current(text) };
    places.push(place);
    return () => void places.splice(places.indexOf(place), 1);
  }, [elementRef, latest, isEnabled]);
}

/** Selects what text is written into, but not the tags that are already in a field. */
export const TEXT_FIELDS =
  'input:not([type="checkbox"], [type="radio"]), textarea, [contenteditable="true"]:not([data-tag] *)';

/** Text goes on from a popover that has no field, while a blank presses what was clicked there. */
const isPassing = (layer: Element, key: string) =>
  key !== " " && !layer.matches('[aria-modal="true"]') && !layer.querySelector(TEXT_FIELDS);

function findPlace(focused: Element | null, key: string): TypingPlace | undefined {
  const own = focused?.closest(LAYERS);
  const modal = [...document.querySelectorAll('[aria-modal="true"]')].at(-1) ?? null;
  const layer = own && !isPassing(own, key) ? own : modal;
  return places.findLast(({ elementRef: { current } }) => {
    const isReachable = current?.checkVisibility({ visibilityProperty: true }) && !current.closest("[inert]");
    return isReachable && current?.closest(LAYERS) === layer;
  });
}

/**
 * The text field of a dialog that has a single one, such as a name. A first blank still presses what was clicked, and a
 * control that opens a list finds its entries by their letters. Digits behind a number would make another one of it.
 */
function findOnlyField(focused: Element | null, key: string): Pick<TypingPlace, "focus"> | undefined {
  const dialog = focused?.closest(LAYERS);
  if (key === " " || !dialog?.matches('[aria-modal="true"]') || focused?.matches("[aria-haspopup]")) return;
  const fields = [...dialog.querySelectorAll<HTMLElement>(TEXT_FIELDS)];
  const [field, ...others] = fields.filter((each) => each.matches(":read-write") && each.checkVisibility());
  if (field && others.length === 0 && !field.matches("[role=spinbutton]")) return { focus: () => field.focus() };
}

/** Whether the keys belong to a menu: one that has the focus, or that the focused control has opened. */
const isChoosing = (focused: Element | null) =>
  focused?.matches(
    '[aria-haspopup][aria-expanded="true"], :is([role=menu], [role=listbox]) *, [role=menu], [role=listbox]',
  );

const isPaste = ({ key, ctrlKey, metaKey }: KeyboardEvent) => (ctrlKey || metaKey) && key.toLowerCase() === "v";
const isSending = ({ key, ctrlKey, metaKey }: KeyboardEvent) => (ctrlKey || metaKey) && key === "Enter";

/** They come before a character, such as "@", and before a paste. */
const MODIFIERS = ["Control", "Alt", "AltGraph", "Meta"];

/** A chord, or a key that may lead to another control. */
const isNavigation = ({ key, ctrlKey, metaKey, altKey }: KeyboardEvent) =>
  /^(?:Tab|Arrow|Home|End|Page|F\d)/.test(key) || ((ctrlKey || metaKey || altKey) && key !== "Enter");

let isPointed = true;

/** Whether the focus is where it is only because of the pointer. Nobody means the focused control then by a key. */
export const isFocusPointed = (): boolean => isPointed;

/** Whether a choice, such as a checkbox, has just been clicked: a field that it reveals takes the focus. */
export const isChoiceClicked = (): boolean =>
  isPointed && document.activeElement?.matches("[type=checkbox], [type=radio], [role=radio]") === true;

/** The same for an option of a list. */
export const isOptionClicked = (): boolean =>
  isPointed && document.activeElement?.matches("[role=option], [role=combobox]") === true;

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
  if (isPointed) (field ?? findFieldAhead())?.focus();
}

/** What is being typed was meant for a screen that is gone. */
let isInterrupted = false;

/** How long a text waits for a field that is still loading, in milliseconds. */
const LOADING_TIME = 10_000;

/** Whoever pauses that long has stopped writing, and means a shortcut by its character, in milliseconds. */
const PAUSE_TIME = 2000;

/** What has been typed since the last click without reaching a field. */
let waitingText = "";
let typedAt = 0;

/** Hands that text over to the caller, whose field has opened or is about to. */
export function takeWaitingText(): string {
  const text = Date.now() - typedAt < LOADING_TIME ? waitingText : "";
  waitingText = "";
  return text;
}

/**
 * Call this when the next conversation opens by itself: what somebody goes on typing was meant for the one before, so it
 * lands and presses nowhere until they click again.
 */
export function interruptTyping(): void {
  isInterrupted = true;
  waitingText = "";
  typedAt = Date.now();
}

/**
 * Lets people click and then type. A click leaves the focus on what was clicked, or on nothing, and a text that is typed
 * there is meant for the field beside it: its letters would be lost, and its blanks would press the control again. So
 *
 * - the typing place (`useTypingPlace`) gets the focus with the first character, which the browser then writes there, and
 *   also with a press that pastes or sends;
 * - in a dialog without one, so does its text field, if it has a single one;
 * - where there is neither, a character that belongs to a text presses nothing. The first one still does, so that Space
 *   turns a clicked switch back and "?" opens its guide. The text waits for a field that is still loading.
 *
 * Whoever has come to a control with the keyboard keeps it. So does a menu, but a blank between two words chooses nothing
 * there. What a click should lead to a field of its own, such as the name of an element that it adds, focuses that itself.
 * Returns a function that stops all this.
 */
export function followTyping(): () => void {
  let isNavigating = false;
  /** The controls that had the focus because of the pointer, until the keyboard leads elsewhere on the page. */
  let clicked = new WeakSet<Element>();
  /** Where a text has been begun: a control, or the field that has the focus. */
  let writtenAt: Element | null = null;

  function endText(): void {
    isInterrupted = false;
    writtenAt = null;
    waitingText = "";
  }

  function handlePointerDown(): void {
    isPointed = true;
    isNavigating = false;
    endText();
  }

  function enterWaitingText(): void {
    if (isTypingTarget(document.activeElement)) enterText(takeWaitingText());
  }

  function handleFocus({ target }: FocusEvent): void {
    if (!(target instanceof Element)) return;
    if (isNavigating && !target.closest(LAYERS)) clicked = new WeakSet();
    else if (isNavigating) clicked.delete(target);
    // A menu or dialog gives the focus back, even if its own controls were reached with the keyboard.
    isPointed = !isNavigating && (isPointed || clicked.has(target));
    if (isPointed) clicked.add(target);
    // An editor still has to place its caret.
    if (waitingText) setTimeout(enterWaitingText);
  }

  function enterAt(place: Pick<TypingPlace, "focus">, event: KeyboardEvent): void {
    const text = takeWaitingText();
    place.focus(isTextKey(event) ? text + event.key : text);
    event.stopPropagation();
    const field = document.activeElement;
    const isReady = isTypingTarget(field);
    if (isReady) enterText(text);
    if (!isReady || isSending(event)) event.preventDefault();
    // The key was pressed elsewhere, and only a character follows the focus. Nobody sends what they haven't seen.
    if (isReady && isSending(event) && !text) field?.dispatchEvent(new KeyboardEvent("keydown", event));
  }

  function keepWaiting(text: string): void {
    typedAt = Date.now();
    if (!isInterrupted) waitingText = text;
  }

  function handleKey(event: KeyboardEvent): void {
    isNavigating = isNavigation(event);
    const isCharacter = isTextKey(event) || MODIFIERS.includes(event.key);
    if (isNavigating && !isCharacter && !isPaste(event)) waitingText = "";
    enterWaitingText();
    const focused = document.activeElement;
    const isText = isTextKey(event);
    if (isTypingTarget(focused)) writtenAt = isText ? focused : null;
    if (!isPointed || isTypingTarget(focused)) return;
    const isMenu = isChoosing(focused);
    // The letters were for finding an entry there.
    if (isMenu && /^(?:Enter|Escape|Arrow)/.test(event.key)) endText();
    const isPress = event.key === " " || (event.key === "Enter" && !isMenu);
    const isShortcut = isShortcutCharacter(event.key);
    if (isShortcut && Date.now() - typedAt > PAUSE_TIME) endText();
    // Without its field, as when a colleague takes the chat over, a blank would scroll what was clicked last.
    const isFieldGone = focused === document.body && writtenAt?.isConnected === false;
    const isBegun = isFieldGone || (focused !== null && writtenAt === focused);
    const isContinued = isInterrupted || isBegun || waitingText !== "";

    const isMeant = isText ? isContinued || !isShortcut : event.key === "Dead" || isPaste(event) || isSending(event);
    const isFree = isMeant && !isMenu && !isInterrupted;
    const place = isFree && (findPlace(focused, event.key) ?? findOnlyField(focused, event.key));
    if (place) enterAt(place, event);
    else if (isContinued && (isPress || isShortcut)) {
      event.preventDefault();
      event.stopPropagation();
      if (isText) keepWaiting(waitingText + event.key);
    } else if (isText && !isPress && !isShortcut) {
      writtenAt = focused;
      keepWaiting(waitingText + event.key);
    } else if (event.key === "Backspace") keepWaiting(waitingText.slice(0, -1));
  }

  /** Safari enters keys where the caret was, even if a menu or a button has the focus by now. */
  function handleInput(event: InputEvent): void {
    const { target, inputType } = event;
    const focused = document.activeElement;
    // A paste is reported for the innermost element at the caret.
    const isInFocused = target instanceof Node && (target.contains(focused) || focused?.contains(target));
    if (isInFocused || /Drag|Drop/.test(inputType)) return;
    event.preventDefault();
    event.stopPropagation();
  }

  document.addEventListener("pointerdown", handlePointerDown, true);
  // The browser's Back can be clicked, too.
  window.addEventListener("popstate", endText);
  document.addEventListener("focusin", handleFocus, true);
  document.addEventListener("keydown", handleKey, true);
  document.addEventListener("beforeinput", handleInput, true);
  return () => {
    document.removeEventListener("pointerdown", handlePointerDown, true);
    window.removeEventListener("popstate", endText);
    document.removeEventListener("focusin", handleFocus, true);
    document.removeEventListener("keydown", handleKey, true);
    document.removeEventListener("beforeinput", handleInput, true);
  };
}
