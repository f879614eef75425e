import { type RefObject, useLayoutEffect } from "react";
import { create } from "zustand";
import { isBehind, isSilenced, messageBoxes, silence } from "@/design-system/focus/typing";
import { sleep } from "@/foundation/async/promise-utils";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { useLatest } from "@/foundation/react/use-latest";

/** Puts the caret where the agent writes to the customer, or a note about them. Returns false if they can't. */
export function focusMessageBox(): boolean {
  messageBoxes.at(-1)?.();
  return messageBoxes.length > 0;
}

export interface MessageBox {
  /** The chat or ticket that it writes to. */
  conversationId?: string;
  /** Puts the caret there at once. */
  focus: () => void;
}

/**
 * Declares a message box. It takes the caret when it appears or shows another conversation, unless another text has it,
 * a menu or list is open or the conversation has opened by itself. The ref is for anything inside the box.
 */
export function useMessageBox(
  { conversationId, focus }: MessageBox,
  isEnabled: boolean,
  ref: RefObject<Element | null>,
) {
  const latest = useLatest(focus);
  useLayoutEffect(() => {
    if (!isEnabled) return;
    const focusBox = () => latest.current();
    messageBoxes.push(focusBox);
    if (isSilenced()) silence();
    // Once the editor has been set up, and before the next key.
    queueMicrotask(() => {
      const focused = document.activeElement;
      // Not a field beside it, such as the recipient's address.
      const editor = ref.current?.closest("section")?.querySelector("[contenteditable=true]");
      const isElsewhere = isBehind(ref.current) || (isTypingTarget(focused) && focused !== editor);
      if (conversationId && !isElsewhere && !isSilenced() && messageBoxes.includes(focusBox)) focusBox();
    });
    return () => void messageBoxes.splice(messageBoxes.indexOf(focusBox), 1);
  }, [conversationId, isEnabled, latest, ref]);
}

const useLeftConversation = create<{ id?: string }>(() => ({}));

/** Whether the agent is leaving the conversation for the next one, which is still being looked for. It shows no more. */
export const useIsLeft = (id: string | undefined): boolean =>
  useLeftConversation((left) => left.id === id) && id !== undefined;

export const isBeingLeft = (id: string): boolean => useLeftConversation.getState().id === id;

/** Takes the conversation off the screen until the function has found the next one, or that there is none. */
export async function leaveConversation<T>(id: string, findNext: () => Promise<T>): Promise<T> {
  useLeftConversation.setState({ id });
  try {
    return await findNext();
  } finally {
    // By then, the next one has opened.
    await sleep();
    if (useLeftConversation.getState().id === id) useLeftConversation.setState({ id: undefined });
  }
}
