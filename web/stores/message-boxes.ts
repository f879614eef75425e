import { type RefObject, useEffect, useLayoutEffect, useRef } from "react";
import { rememberFocus } from "@/design-system/focus/focus-memory";
import {
  afterWaitingWord,
  changeWaitingText,
  hasWaitingText,
  isWaiting,
  stopWaiting,
  waitForField,
} from "@/design-system/focus/waiting-field";
import { showToast } from "@/design-system/toast/toasts";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { useLatest } from "@/foundation/react/use-latest";

/** Where the agent writes to a customer, or a note about them. */
export interface MessageBox {
  /** The chat or ticket that it writes to. */
  conversationId?: string;
  /** Puts the caret there at once. */
  focus: () => void;
  /** It takes no text for a while, as when a message is being sent. */
  isBusy?: boolean;
  /** Only the team will read the text. */
  isNote?: boolean;
  /** Missing where the agent can't choose. */
  setIsNote?: (isNote: boolean) => void;
}

const MESSAGE_BOX = '[aria-label="Message editor"]';

/** The message boxes on the page. The one of a dialog comes last. */
const boxes: RefObject<MessageBox>[] = [];

/** Stands for the next conversation that opens, whichever that is. */
const NEXT = Symbol("next");
/** The conversation that the agent has opened. Its message box gets the caret as soon as it is there. */
let awaited: string | typeof NEXT | undefined;
/** Whether the text that waits is a note, if the agent has said so meanwhile. */
let isAwaitedNote: boolean | undefined;

export const isWaitingFor = (conversation: typeof awaited): boolean =>
  isWaiting(MESSAGE_BOX) && awaited === conversation;

/** Whether the agent has opened the conversation, or something that opens one by itself, such as a view. */
export const isAwaited = (conversationId: typeof awaited): boolean =>
  isWaitingFor(conversationId) || isWaitingFor(NEXT);

const findBox = (conversation?: typeof awaited): MessageBox | undefined =>
  boxes.findLast(({ current }) => !conversation || current.conversationId === conversation)?.current;

/** Puts the caret there, and with it the text that waits. */
function enter(box: MessageBox): void {
  if (isAwaited(box.conversationId) && isAwaitedNote === !box.isNote) box.setIsNote?.(isAwaitedNote);
  box.focus();
}

/** Focuses the message box, or what is in its place, if the agent waits for that conversation. */
function answer(conversationId: string | undefined, focus: () => void): void {
  if (conversationId && isWaitingFor(conversationId)) focus();
}

/** Call this when the agent writes on, but not in the text that is there: their words wait for the next one. */
export function waitForMessageBox(conversation: typeof awaited): void {
  // What was typed for a dialog or for another customer is for nobody else. The next one is named only once it is known.
  if (!isAwaited(conversation)) {
    changeWaitingText(() => "");
    isAwaitedNote = undefined;
  }
  awaited = conversation;
  waitForField({
    within: MESSAGE_BOX,
    onSend: () => showToast({ kind: "info", content: "Not sent yet. Check your message, then send it." }),
  });
}

/**
 * Puts the caret where the agent writes to the customer. Returns false if no box is there, or only that of another
 * conversation than the given one.
 */
export function focusMessageBox(conversationId?: string): boolean {
  const box = findBox(conversationId);
  if (box?.isBusy) waitForMessageBox(box.conversationId);
  else if (box) enter(box);
  return box !== undefined;
}

/** Switches between message and note, for what the agent writes next. The box for it may not be there yet. */
export function switchMessageBox(): void {
  if (!isWaiting(MESSAGE_BOX)) focusMessageBox();
  if (isWaiting(MESSAGE_BOX)) isAwaitedNote = !(isAwaitedNote ?? findBox(awaited)?.isNote);
  else {
    const box = findBox();
    box?.setIsNote?.(!box.isNote);
  }
}

/** Call this when an action of the agent's own opens a conversation: its message box gets the caret, now or later. */
export function openMessageBox(conversationId: string): void {
  if (!focusMessageBox(conversationId)) waitForMessageBox(conversationId);
}

/** The same for the conversation that will open after this one, whichever that is. */
export const openNextMessageBox = (): void => waitForMessageBox(NEXT);

/** For a screen of the inbox on which no conversation opens by itself. */
export function useNoMessageBox(isEnabled: boolean): void {
  useEffect(() => {
    if (isEnabled && isWaitingFor(NEXT)) forgetOpened();
  });
}

/** Call this when the agent has left, or another conversation has opened by itself: that one gets nothing. */
export function forgetOpened(): void {
  if (isWaiting(MESSAGE_BOX)) stopWaiting();
  awaited = undefined;
}

/** Call this when no conversation opens after all: what was typed for it goes on here. */
export function stayInMessageBox(): void {
  if (isWaiting(MESSAGE_BOX) && !focusMessageBox()) forgetOpened();
}

/** Call this when a message has to stay that the agent took for sent: what they have typed since follows it. */
export function setTextOff(conversationId: string): void {
  if (awaited !== conversationId) return;
  changeWaitingText((text) => text && ` ${text}`);
  // A note stays one, whatever follows it.
  isAwaitedNote ||= undefined;
}

/** While a conversation changes hands, its box can go and come back, or be replaced, in the middle of a word. */
function useHandover(conversationId: string | undefined, getElement: () => Element | null | undefined): void {
  const latest = useLatest({ conversationId, path: location.pathname, getElement });
  useLayoutEffect(
    () => () => {
      const { conversationId, path, getElement } = latest.current;
      if (!conversationId || !getElement()?.contains(document.activeElement)) return;
      // The address of a chat also names its thread, and a customer who comes back begins another one.
      const { pathname } = location;
      if (pathname === path || pathname.includes(conversationId)) waitForMessageBox(conversationId);
    },
    [latest],
  );
}

/** Declares a message box. The ref is for its toolbar, or for anything else inside it. */
export function useMessageBox(box: MessageBox, ref: RefObject<Element | null>): void {
  const latest = useLatest(box);
  const { conversationId, isBusy = false } = box;
  useLayoutEffect(() => {
    boxes.push(latest);
    return () => void boxes.splice(boxes.indexOf(latest), 1);
  }, [latest]);
  useHandover(conversationId, () => ref.current?.closest("section"));

  // Whoever has sent a message, or has it refined, writes on.
  const wasBusy = useRef(isBusy);
  useLayoutEffect(() => {
    const hasBegun = isBusy && !wasBusy.current;
    wasBusy.current = isBusy;
    if (!hasBegun) return;
    const [focused = null] = rememberFocus().origins;
    const isElsewhere = isTypingTarget(focused) && !ref.current?.closest("section")?.contains(focused);
    if (!isElsewhere) waitForMessageBox(conversationId);
  }, [isBusy, conversationId, ref]);

  useEffect(() => {
    const focus = () => enter(latest.current);
    // Once the editor has become editable.
    if (!isBusy) queueMicrotask(() => afterWaitingWord(() => answer(conversationId, focus)));
  }, [isBusy, conversationId, latest]);
}

/** For what is shown where the agent can't write. It takes the caret in place of the message box. */
export function useMessageBoxPlace(conversationId: string, { isLasting = false } = {}) {
  const ref = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // Unless it will stay, what has been typed goes on waiting for the box.
    if (isLasting || !hasWaitingText()) answer(conversationId, () => ref.current?.focus());
  }, [conversationId, isLasting]);
  useHandover(conversationId, () => ref.current);
  return { ref, tabIndex: -1 };
}
