import { isFocusFree } from "@/design-system/focus/focus-successor";
import { isDialogAwaited } from "@/design-system/focus/follow-saving";
import { isFocusPointed, takeWaitingText } from "@/design-system/focus/typing-place";
import { showToast } from "@/design-system/toast/toasts";
import { noop } from "@/foundation/async/noop";
import { enterText, repeatTyping } from "@/foundation/keyboard/enter-text";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { isTextKey } from "@/foundation/keyboard/is-text-key";
import { isShortcutCharacter } from "@/foundation/keyboard/shortcuts";

/*
 * The composer of a chat takes the focus only on request. A chat can also open by itself, when the previous one is
 * transferred or a first one arrives, and what the agent is typing at that moment must not run on into it.
 *
 * What the agent types after choosing a conversation is kept until its composer has the focus.
 */

/** Long enough for a slow chat to open. */
const LIFETIME = 10_000;

interface FocusRequest {
  conversationId: string | undefined;
  /** The conversation that the agent leaves, which may still be on screen. */
  leftId?: string;
  time: number;
  /** What had the focus at that time. */
  origin: Element | null;
  /** The agent has chosen the conversation: whatever they type at the origin from then on is for its composer. */
  isChosen: boolean;
  /** The conversation may only be read: its composer gets the focus with the first text, and no shortcut is taken for one. */
  isForText?: boolean;
  /** What has been typed since. */
  text: string;
  /** The agent has pressed the keys that would have sent it. */
  isSendExpected?: boolean;
  /** The composer is about to get the focus. */
  isTaken?: boolean;
}

let request: FocusRequest | undefined;

/**
 * What was typed for a conversation that the agent has left before its composer could take it, by conversation. The next
 * request for it takes that over. It may follow at once, as after "Go to chat", or once the agent comes back.
 */
const leftTexts = new Map<string, string>();
/** The conversation for which text has been typed before its request ended. It may still be the one that is opening. */
let openingId: string | undefined;

function cancelRequest(): void {
  request = undefined;
}

function leaveText(): void {
  if (request?.text && request.conversationId) leftTexts.set(request.conversationId, request.text);
}

/** A click, a key or the browser's Back leads elsewhere, or to the conversation that is still opening. */
function handleLeave(event?: Event): void {
  // A second click on the button that is opening it changes nothing.
  if (event?.target instanceof Element && event.target.closest('button[aria-busy="true"]')) return;
  enterKeptText();
  leaveText();
  openingId = request?.text ? request.conversationId : undefined;
  cancelRequest();
}

const MOVES_FOCUS = /^(?:Tab|Arrow|Home|End|Page)/;

/** Returns whether the key is kept from the page. */
function keepKey(kept: FocusRequest, event: KeyboardEvent): boolean {
  const { key } = event;
  if (isComposing(event) || !(isTextKey(event) || key === "Enter" || key === "Backspace")) return false;
  // "#" is for the message box in any case.
  if (kept.isForText && !kept.text && key !== "#" && isShortcutCharacter(key)) return false;
  const isPress = !kept.text && (key === " " || key === "Enter");
  // It's for the button that has the focus, if the agent has come there by keyboard.
  if (isPress && !isTypingTarget(document.activeElement) && !isFocusPointed()) return false;
  kept.time = Date.now();
  if (key === "Backspace") kept.text = kept.text.slice(0, -1);
  // The agent sends nothing that they haven't seen.
  else if (key !== "Enter") kept.text += key;
  else if (kept.text) {
    kept.text += " ";
    kept.isSendExpected ||= event.ctrlKey || event.metaKey;
  }
  return true;
}

const isFresh = ({ time }: FocusRequest): boolean => Date.now() - time < LIFETIME;

/** Whether what the agent enters now is for a composer that isn't there yet. */
function isAwaited(awaited: FocusRequest): boolean {
  const focused = document.activeElement;
  // A menu that closes or a screen that opens passes the focus on. Whoever moves it themselves ends the request.
  const isLeft = focused === awaited.origin || !isTypingTarget(focused);
  return awaited.isChosen && isLeft && isFresh(awaited);
}

/** Whether the agent has left for a composer that isn't there yet. None but that one may take the focus by itself then. */
export const isComposerAwaited = (): boolean => request !== undefined && isAwaited(request);

/** Whether the agent has gone on to another field, as by the shortcut for the search. */
function isWritingElsewhere({ origin }: FocusRequest): boolean {
  const focused = document.activeElement;
  return focused !== origin && isTypingTarget(focused);
}

function handleKey(event: KeyboardEvent): void {
  // It goes on with a text that was begun in a dialog, and comes here together with it.
  if (isDialogAwaited()) return;
  enterKeptText();
  if (!request) return;
  const isChord = event.ctrlKey || event.metaKey || event.altKey;
  if (isAwaited(request) && keepKey(request, event)) {
    event.preventDefault();
    event.stopImmediatePropagation();
  } else if (!isChord && (isWritingElsewhere(request) || MOVES_FOCUS.test(event.key))) {
    handleLeave();
  }
}

function handlePaste(event: ClipboardEvent): void {
  enterKeptText();
  const text = event.clipboardData?.getData("text/plain");
  if (!request || !text || !isAwaited(request)) return;
  request.text += text;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** Ends the request once the composer has the focus. */
function enterKeptText(): void {
  if (!request?.isTaken || !isTypingTarget(document.activeElement)) return;
  const { text, isSendExpected } = request;
  cancelRequest();
  // A blank goes on with a draft, but begins no message.
  enterText(document.activeElement?.textContent?.trim() ? text : text.trimStart());
  if (isSendExpected) showToast({ kind: "info", content: "Not sent yet. Check your message, then send it." });
}

function handleFocus(): void {
  if (!request?.isTaken) return;
  // The editor still has to place its caret.
  setTimeout(() => {
    enterKeptText();
    // Where the agent can't write, something else has taken the focus.
    if (request?.isTaken) cancelRequest();
  });
}

/** Takes the place of an earlier request, and takes over what has been typed for the same conversation. */
function createRequest(conversationId: string | undefined, options: Partial<FocusRequest>): FocusRequest {
  // A conversation may be requested twice, by a link to it or its view and by the inbox that this opens.
  leaveText();
  openingId = undefined;
  const isForNext = request && !request.conversationId && !request.isTaken && isFresh(request);
  const text = (leftTexts.get(conversationId ?? "") ?? "") + (isForNext ? request?.text : "");
  leftTexts.delete(conversationId ?? "");
  const origin = globalThis.document?.activeElement;
  // Whoever has pressed a button with the pointer has nothing else to write there.
  const isChosen = Boolean(origin) && isFocusPointed() && !isTypingTarget(origin);
  request = { conversationId, time: Date.now(), origin, isChosen, text, ...options };
  if (request.isChosen) request.text += takeWaitingText();
  globalThis.addEventListener?.("pointerdown", handleLeave, true);
  globalThis.addEventListener?.("popstate", handleLeave);
  globalThis.addEventListener?.("keydown", handleKey, true);
  globalThis.addEventListener?.("paste", handlePaste, true);
  globalThis.addEventListener?.("focusin", handleFocus, true);
  return request;
}

/**
 * Call this when an action of the agent's own opens a chat or a ticket for writing; without an id, whichever opens after
 * `leftId`. The request lapses once the agent clicks, types or moves the focus elsewhere.
 */
export function requestComposerFocus(conversationId?: string, leftId?: string): void {
  createRequest(conversationId, { leftId });
}

function stay(own: FocusRequest): void {
  if (request !== own) return;
  cancelRequest();
  if (own.origin instanceof HTMLElement && isFocusFree()) own.origin.focus();
  repeatTyping(own.text);
}

/**
 * Like `requestComposerFocus`, for leaving another screen or conversation, where nothing that the agent types from now on
 * may land. What they have typed for the composer already is the given text. Returns a function that lets them go on there.
 */
export function leaveForComposer(conversationId?: string, text = "", leftId?: string): () => void {
  const own = createRequest(conversationId, { isChosen: true, leftId });
  own.text += text;
  const field = document.activeElement;
  // An input method and the clipboard would still write there.
  if (field instanceof HTMLElement && isTypingTarget(field)) field.blur();
  return () => stay(own);
}

/** Without an id, a request is for whichever conversation opens next. */
const isRequested = (conversationId: string | undefined): boolean =>
  request !== undefined && !request.isTaken && (request.conversationId ?? conversationId) === conversationId;

/**
 * Like `leaveForComposer`, for a conversation that a click has opened and that may only be read. Whoever uses the keyboard
 * stays where they are.
 */
export function leaveForText(conversationId?: string, leftId?: string): () => void {
  if (isRequested(conversationId) || !isFocusPointed() || isTypingTarget(document.activeElement)) return noop;
  const own = createRequest(conversationId, { isChosen: true, isForText: true, leftId });
  return () => stay(own);
}

/** Call this when a message stays in its composer that the agent took for sent: what they have typed since follows it. */
export function setTextOff(conversationId: string): void {
  const left = leftTexts.get(conversationId);
  if (left) leftTexts.set(conversationId, ` ${left}`);
  else if (request?.text && request.conversationId === conversationId) request.text = ` ${request.text}`;
}

/** For what leaves the screen with the focus: the conversation's composer gets it, unless another one is to be opened. */
export function passComposerFocusOn(conversationId: string): void {
  if (!request || request.isTaken || request.isForText) requestComposerFocus(conversationId);
}

/** For what stands in a composer's place, as while a chat is handed over: what is typed there waits for the composer. */
export function holdComposerFocus(conversationId: string, place: HTMLElement): void {
  if (!takeComposerFocusRequest(conversationId)) return;
  place.focus();
  createRequest(conversationId, { isChosen: true, isForText: true });
}

/** Whether the conversation's composer may take the focus. A request is good for one composer. */
export function takeComposerFocusRequest(conversationId: string): boolean {
  const isElsewhere = isTypingTarget(document.activeElement) || !(isFocusPointed() || isFocusFree());
  if (openingId === conversationId) {
    // It would turn up in a later message.
    if (isElsewhere) leftTexts.delete(conversationId);
    else leaveForComposer(conversationId);
  }
  if (!request || !isRequested(conversationId) || request.leftId === conversationId) return false;
  if (request.isForText && !request.text) {
    // From now on, the first character leads there by itself.
    cancelRequest();
    return false;
  }
  // What has been typed for this very conversation is never too late.
  const isCurrent = isFresh(request) || (request.text !== "" && request.conversationId !== undefined);
  request.isTaken = isCurrent && !isWritingElsewhere(request);
  return request.isTaken;
}
