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
  if (event.detail > 0) Object.assign(lastPress, { key: "", isOnClicked: true });
  if (!(event.target as Element).closest(`${MESSAGE}, ${ROW_FIELDS}`)) lastPress.at = performance.now();
  if (isDropping && event.detail > 0) stop(event, "its mousedown was stopped");
}

/** Notes the press, and tells whether it goes on with a sentence whose conversation is done. */
function isLeftOver({ key, timeStamp }: KeyboardEvent): boolean {
  const focused = document.activeElement;
  const isElsewhere = !focused?.closest(MESSAGE);
  const now = performance.now();
  // From when the key was pressed: a page that is busy with opening the next conversation hears of it late.
  const isNew = timeStamp - lastPress.at > REACTION_TIME || (isElsewhere && isTypingTarget(focused));
  if (isNew && silentUntil === "pause") silentUntil = undefined;
  lastPress.key = key;
  // No list has to show at once what comes of writing and sending a message.
  if (isElsewhere || silentUntil === "pause") lastPress.at = now;
  return silentUntil === "pause";
}

/** Whether the last key wrote a letter. On a control that somebody has come to by keyboard, a pause ends the sentence. */
const followsLetter = (focused: Element | null) =>
  lastKey.isLetter && (focused !== reached || performance.now() - lastKey.at < PAUSE);

/** Whether the focus is where it was for the last key, or has only left what is gone. */
const isInItsPlace = (focused: Element | null) => focused === lastKey.on || !lastKey.on?.isConnected;

/** Whether Enter chooses from a list, also right after a letter. After a click, its items don't count. */
const isChoice = (key: string, focused: Element | null) =>
  key === "Enter" && (isPointing ? focused?.matches(LISTS) : focused?.closest(LISTS));

/** A menu stays open when a switch in it is clicked, but whoever has moved the pointer away has done with that. */
const hasLeftMenu = (focused: Element | null) =>
  isPointing && lastPress.key === "" && focused?.matches("[role=menu] :not(:hover)");

/** Space, Enter and the characters of shortcuts belong to a sentence right after a letter, and press nothing then. */
function guardKey(event: KeyboardEvent): void {
  const { key, repeat, altKey } = event;
  const focused = document.activeElement;
  const isWriting = isTypingTarget(focused);
  // Until `isLeftOver` notes this key, `lastPress` tells how the focus came here.
  if (/^(Tab|Arrow)/.test(lastPress.key) && focused !== lastKey.on) reached = focused;
  const isDoneWithMenu = hasLeftMenu(focused);
  if (isLeftOver(event)) {
    stop(event, "the rest of a sentence for the conversation before");
    return;
  }
  // Whoever has opened a dialog by a click and filled it in with Tab writes on as after a click.
  if (key === "Tab" && !isModalOpen()) isPointing = false;
  // A message that is being sent loses the focus without a press, and no older text takes its place.
  if (isWriting && focused?.closest(MESSAGE)) left = undefined;

  const isPress = !isWriting && (key === "Enter" || key === " " || isShortcutCharacter(key));
  const mayBeText = isPress && !isChoice(key, focused);
  // Whoever writes on after a click presses what they have clicked, but chooses nothing in the menu that this opens.
  lastPress.isOnClicked = mayBeText && isPointing && focused !== reached;
  // A held key has pressed what it was meant for. In a text where it was pressed, it goes on beginning lines.
  if (repeat && key === "Enter" && !(isWriting && focused === lastKey.on)) {
    stop(event, "Enter is held down");
    return;
  }

  const isAfterLetter = followsLetter(focused);
  const isSentence = mayBeText && ((isDoneWithMenu && key === " ") || (isAfterLetter && isInItsPlace(focused)));
  if (isSentence) stop(event, "Space or Enter in a sentence");
  // Whoever writes, or moves on by keyboard, ends the silence. So does a press on a control, as a click would.
  else if (isWriting || key === "Tab" || (altKey && key.startsWith("Arrow")) || (isPress && !isFocusFree()))
    silentUntil = undefined;
  lastKey = {
    on: focused,
    // A key that was stopped doesn't prolong the sentence.
    at: isSentence ? lastKey.at : performance.now(),
    isLetter: isTextKey(event) && (!isPress || isSentence),
    isAfterLetter,
  };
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
