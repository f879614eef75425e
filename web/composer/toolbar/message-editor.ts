import { type RefObject, useEffect } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { takeComposerFocusRequest } from "@/stores/composer-focus";

export interface MessageEditor {
  /** The chat or ticket that it writes to. */
  conversationId?: string;
  focus: () => void;
}

/** The message boxes on the page. The one of a dialog comes last. */
const editors: RefObject<MessageEditor>[] = [];

/** Lets `focusMessageEditor` find this message box. */
export function useMessageEditor(editor: MessageEditor): void {
  const latest = useLatest(editor);
  useEffect(() => {
    editors.push(latest);
    return () => void editors.splice(editors.indexOf(latest), 1);
  }, [latest]);
}

/** Gives the focus that has been requested for a conversation to its message box, if that is open already. */
export function answerFocusRequest(): void {
  const editor = editors.at(-1)?.current;
  if (editor?.conversationId && takeComposerFocusRequest(editor.conversationId)) editor.focus();
}

/**
 * Puts the caret where the agent writes to the customer. Returns false if no box is there, or only that of another
 * conversation than the given one.
 */
export function focusMessageEditor(conversationId?: string): boolean {
  const editor = editors.at(-1)?.current;
  if (!editor || (conversationId && conversationId !== editor.conversationId)) return false;
  editor.focus();
  return true;
}
