import { enterText } from "@/foundation/keyboard/enter-text";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { goBack, passMemoryTo, rememberFocus } from "./focus-memory";
import { LAYERS } from "./layers";

interface WaitOptions {
  /** Selects what the awaited field will be in. By default, that is a dialog or menu. */
  within?: string;
  /** For what will cover the page: Escape calls it off, and Tab leads to nothing behind it. */
  onEscape?: () => void;
  /** Called when somebody goes on elsewhere: what they have opened then takes no focus any more. */
  onLeave?: () => void;
  /** Called for the keys that would have sent the text. */
  onSend?: () => void;
}

interface Wait extends WaitOptions {
  field: HTMLTextAreaElement;
  isComposing?: boolean;
}

const BELOW_PAGE = "0 200px";
/** Out of sight, unless the wait is so long that people would miss the text. The chat widget has no style sheets. */
const STYLE = `position: fixed; z-index: 1000; inset: auto 0 24px; width: 300px; margin: auto; padding: 12px;
  resize: none; pointer-events: none; translate: ${BELOW_PAGE}; transition: translate 0s 1s`;

/*
 * While something that somebody has opened is loading, the caret is in a field that they don't see. Its text moves on to
 * the awaited field, once that takes the focus. If the focus goes anywhere else, the wait is over.
 */
let wait: Wait | undefined;

/** Whether the caret waits, or does so for a field within the given place. */
export const isWaiting = (within = wait?.within): boolean =>
  wait !== undefined && document.activeElement === wait.field && wait.within === within;

function handleKey(event: KeyboardEvent): void {
  const { key, ctrlKey, metaKey } = event;
  if (!wait || isComposing(event)) return;
  const { field, onSend, onEscape } = wait;
  if (key === "Enter") {
    // Nobody sends what they haven't seen.
    if (field.value) enterText(" ");
    if (field.value && (ctrlKey || metaKey)) onSend?.();
  } else if (key === "Escape") {
    stopWaiting();
    onEscape?.();
  } else if (key === "Tab" && onEscape) field.readOnly = true;
  else {
    // The browser goes on from there.
    if (key === "Tab") stopWaiting();
    return;
  }
  event.preventDefault();
  event.stopPropagation();
}

function handleBlur({ relatedTarget }: FocusEvent): void {
  // Only the window has lost the focus.
  if (!wait || isWaiting()) return;
  const { field, within = LAYERS, onLeave } = wait;
  const isMeant = relatedTarget instanceof Element && isTypingTarget(relatedTarget) && relatedTarget.closest(within);
  wait = undefined;
  if (!isMeant) onLeave?.();
  // By then, an editor has placed its caret.
  queueMicrotask(() => {
    field.remove();
    // A blank goes on with a draft, but begins no text.
    if (isMeant) enterText(relatedTarget.textContent?.trim() ? field.value : field.value.trimStart());
  });
}

/** Begins a wait, or goes on with one: the text that has been typed stays. */
export function waitForField({ within, onEscape, onLeave, onSend }: WaitOptions = {}): void {
  if (wait && isWaiting()) {
    if (within !== wait.within) wait.onLeave?.();
    Object.assign(wait, { within, onEscape, onLeave, onSend });
    return;
  }
  const field = document.createElement("textarea");
  const own: Wait = { field, within, onEscape, onLeave, onSend };
  field.style.cssText = STYLE;
  field.ariaLabel = "Text for what is opening";
  field.addEventListener("keydown", handleKey);
  field.addEventListener("blur", handleBlur);
  field.addEventListener("input", () => {
    field.style.translate = field.value ? "none" : BELOW_PAGE;
  });
  for (const type of ["compositionstart", "compositionend"])
    field.addEventListener(type, () => {
      own.isComposing = type === "compositionstart";
    });
  passMemoryTo(field, rememberFocus());
  document.body.prepend(field);
  wait = own;
  field.focus({ preventScroll: true });
}

export const hasWaitingText = (): boolean => Boolean(wait?.field.value);

export function changeWaitingText(change: (text: string) => string): void {
  if (wait) wait.field.value = change(wait.field.value);
}

/** Gives the focus back. What has been typed goes along if it was meant for the place where it began. */
export function stopWaiting({ keepsText = false } = {}): void {
  if (!wait || !isWaiting()) return;
  const { field } = wait;
  wait.within = "*";
  if (!keepsText) field.value = "";
  // A caret that stays in the page costs time whenever the focus moves.
  getSelection()?.removeAllRanges();
  goBack(rememberFocus());
  field.blur();
}

/** Calls the function once no word is being composed in the field. A change of the focus would cut it in two. */
export function afterWaitingWord(run: () => void): void {
  // The next word may have begun by then.
  const tryAgain = () => setTimeout(() => afterWaitingWord(run));
  if (wait?.isComposing) wait.field.addEventListener("compositionend", tryAgain, { once: true });
  else run();
}
