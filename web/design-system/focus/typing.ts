import { isModalOpen, isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isInputKey, isTextKey } from "@/foundation/keyboard/is-text-key";
import { isShortcutCharacter } from "@/foundation/keyboard/shortcuts";
import { isJustMoved, isOnOtherRow } from "@/foundation/react/use-rows-at-rest";
import { lastPress, REACTION_TIME } from "@/foundation/react/use-value-at-rest";
import { type FocusMemory, isFocusFree, rememberFocus } from "./focus-return";

/** Where people write to a customer or to an agent. Its tools are in it. */
const MESSAGE = "[data-message-box]";
/** A dialog, menu or list, but not the card of something that the pointer rests on. */
const OPEN = "[role=dialog]:not([data-side]), [role=menu], [role=combobox][aria-expanded=true]";
const SEARCH = "input:is([type=search], [role=combobox], [aria-controls])";
/** Such as the checkbox that selects a row. */
const ROW_FIELDS = ":is([data-row], tr) :is(input, label)";
/** Letters lead to an item in it, which Enter chooses. */
const LISTS = "[role=menu], [role=listbox], [role=combobox]";
const CONTROLS = "a, button, summary, input, [role=button], [role=tab]";

/** Each focuses a message box on the page, which writes to a customer. */
export const messageBoxes: (() => void)[] = [];

/** The text that had the caret until the last press. */
let left: FocusMemory | undefined;
/** What is typed is for nobody: until the next press, or only for the rest of a sentence. */
let silentUntil: "press" | "pause" | undefined;
/** Somebody uses the pointer, and not Tab. */
let isPointing = false;
let isDropping = false;
/** What somebody has come to by Tab or an arrow, and not what a click or another key has passed the focus on to. */
let reached: Element | null = null;
/** On such a control, a sentence ends after this long without a key, in milliseconds. */
const PAUSE = 1000;
/** What had the focus for the last key, and whether that and the one before it wrote a letter. */
let lastKey = { on: null as Element | null, at: 0, isLetter: false, isAfterLetter: false };

/** Call this when a conversation opens by itself: it gets nothing of what was meant for the one before. */
export function silence(text = `${MESSAGE} *`): void {
  silentUntil = "press";
  const focused = document.activeElement;
  if (!(focused instanceof HTMLElement && focused.matches(text))) return;
  focused.blur();
  // An editor that still has a selection may take the focus back.
  getSelection()?.removeAllRanges();
}

/** Call this when somebody is done with a conversation and the next one opens: it gets nothing of a sentence under way. */
export function endSentence(): void {
  silentUntil ??= "pause";
}

/** Whether the key that is being pressed belongs to a sentence, also if that had no text before. */
export const isInSentence = () => lastKey.isAfterLetter;

/** Call this when somebody opens a conversation by a shortcut, or by a press outside the page. */
export function endSilence(): void {
  silentUntil = undefined;
}

export const isSilenced = () => silentUntil === "press";

/** Call this when a panel opens above others, and the result once it has closed: one goes on with the text from before. */
export function keepText(panel: Element | null): () => void {
  const before = { left, isPointing };
  return () => {
    if (panel?.contains(left?.origins[0] ?? null)) left = before.left;
    isPointing ||= before.isPointing;
  };
}

/** Whether a dialog, menu or list is open that the element isn't in. */
export function isBehind(element: Element | null): boolean {
  const open = document.querySelector(OPEN);
  return open !== null && !open.contains(element);
}

/** No component sees the event, so the rule that has stopped it is in the console. */
function stop(event: Event, rule: string): void {
  event.preventDefault();
  event.stopImmediatePropagation();
  if (import.meta.env.DEV) console.info(`${event.type} stopped: ${rule}`, event);
}

function handleMouseDown(event: MouseEvent): void {
  const target = event.target as Element;
  const focused = document.activeElement;
  isPointing = true;
  reached = null;
  lastKey.isLetter = false;
  isDropping = isOnOtherRow(event);
  if (isDropping) {
    stop(event, "a double click that began on another row");
    return;
  }
  // Nobody has meant a row that has just come under the pointer.
  isDropping = isJustMoved(event);
  if (isDropping) {
    stop(event, "a row that has just come under the pointer");
    silence("*");
    return;
  }
  silentUntil = undefined;
  const isWriting = isTypingTarget(focused);
  // Nobody goes on with a search, nor with the text of a dialog that they may be closing.
  const isDone = focused?.matches(SEARCH) || focused?.closest(OPEN)?.contains(target);
  if (isWriting && !isDone) left = rememberFocus();
  else if (!left?.origins[0]?.isConnected) left = undefined;
  const isTool = target.closest(`[role=toolbar], ${MESSAGE}`) && !isTypingTarget(target) && !focused?.contains(target);
  if (isWriting && isTool) event.preventDefault();
}

function handleClick(event: MouseEvent): void {
  // A button that is pressed by a key reports a click, too.
  if (event.detail > 0) lastPress.key = "";
  if (!(event.target as Element).closest(`${MESSAGE}, ${ROW_FIELDS}`)) lastPress.at = performance.now();
  if (isDropping && event.detail > 0) stop(event, "its mousedown was stopped");
}

/** Notes the press, and tells whether it goes on with a sentence whose conversation is done. */
function isLeftOver({ key }: KeyboardEvent): boolean {
  const focused = document.activeElement;
  const isElsewhere = !focused?.closest(MESSAGE);
  const now = performance.now();
  const isNew = now - lastPress.at > REACTION_TIME || (isElsewhere && isTypingTarget(focused));
  if (isNew && silentUntil === "pause") silentUntil = undefined;
  lastPress.key = key;
  // No list has to show at once what comes of writing and sending a message.
  if (isElsewhere || silentUntil === "pause") lastPress.at = now;
  return silentUntil === "pause";
}

/** Space or Enter right after a letter belongs to a sentence, and a held key has pressed what it was meant for. */
function guardKey(event: KeyboardEvent): void {
  const { key, repeat, altKey } = event;
  const focused = document.activeElement;
  const isWriting = isTypingTarget(focused);
  const last = lastPress.key;
  if (/^(Tab|Arrow)/.test(last) && focused !== lastKey.on) reached = focused;
  if (isLeftOver(event)) {
    stop(event, "the rest of a sentence for the conversation before");
    return;
  }
  // Whoever has opened a dialog by a click and filled it in with Tab writes on as after a click.
  if (key === "Tab" && !isModalOpen()) isPointing = false;
  // A message that is being sent loses the focus without a press, and no older text takes its place.
  if (isWriting && focused?.closest(MESSAGE)) left = undefined;
  const now = performance.now();
  const { on, at } = lastKey;
  const isLetter = lastKey.isLetter && (focused !== reached || now - at < PAUSE);
  const isPress = !isWriting && (key === "Enter" || key === " " || isShortcutCharacter(key));
  // A menu stays open when a switch in it is clicked, but whoever has moved the pointer away has done with that.
  const isDone = isPointing && last === "" && focused?.matches("[role=menu] :not(:hover)");
  const isChoice = key === "Enter" && (isPointing ? focused?.matches(LISTS) : focused?.closest(LISTS));
  // Whoever writes on after a click presses what they have clicked, but chooses nothing in the menu that this opens.
  if (isPress && !isChoice && isPointing && focused !== reached) lastPress.key = "";
  const isSentence =
    isPress && !isChoice && ((isDone && key === " ") || (isLetter && (focused === on || !on?.isConnected)));
  const isHeld = repeat && key === "Enter" && !(isWriting && focused === on);
  if (isSentence || isHeld) stop(event, isHeld ? "Enter is held down" : "Space or Enter in a sentence");
  else if (isWriting || key === "Tab" || (altKey && key.startsWith("Arrow")) || (isPress && !isFocusFree()))
    silentUntil = undefined;
  if (isHeld) return;
  const isText = isTextKey(event) && (!isPress || isSentence);
  lastKey = { on: focused, at: isSentence ? at : now, isLetter: isText, isAfterLetter: isLetter };
}

const isShown = (element: Element) =>
  element.checkVisibility({ visibilityProperty: true }) && !element.closest("[inert]");

/** The browser writes the character, or pastes, where the focus is by then. */
function leadToText(event: KeyboardEvent): void {
  const focused = document.activeElement;
  if (isTypingTarget(focused)) return;
  const isShortcut = (event.ctrlKey || event.metaKey) && event.key.length === 1;
  // Such as the one for an internal note. The box that is still to come would take the note for a message.
  if (isShortcut && !event.defaultPrevented && messageBoxes.length === 0) silence();
  if (event.defaultPrevented || isSilenced() || !isInputKey(event)) return;
  if (focused?.matches("[role=listbox]")) return;
  // Whoever has come to a control by Tab means that, and the first Space presses what was clicked.
  if (!isFocusFree() && (!isPointing || (event.key === " " && focused?.matches(CONTROLS)))) return;
  if (isBehind(null)) return;
  const text = left?.origins[0];
  if (text && !text.matches(`${MESSAGE} *`)) {
    if (isShown(text)) left?.giveBack();
  } else if (event.key !== " " || text) messageBoxes.at(-1)?.();
}

/** Lets what is typed go on in the text that somebody has left by a press. Returns a function that stops this. */
export function keepCaret(): () => void {
  const listeners = new AbortController();
  const { signal } = listeners;
  addEventListener("mousedown", handleMouseDown, { capture: true, signal });
  addEventListener("click", handleClick, { capture: true, signal });
  addEventListener("keydown", guardKey, { capture: true, signal });
  // After the page's own keys, such as shortcuts.
  addEventListener("keydown", leadToText, { signal });
  return () => listeners.abort();
}
