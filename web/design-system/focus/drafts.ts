import { useEffect } from "react";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { useLatest } from "@/foundation/react/use-latest";
import { placeCaretAtEnd } from "./focus-move";

export interface Draft {
  /** The text field, or what is around it. */
  getElement: () => Element | null | undefined;
  focus: () => void;
  isForCustomer: boolean;
}

/** The texts on the page that keep a draft. */
export const drafts: Draft[] = [];
/**
 * For a text that keeps a draft, such as a message or an article: a click beside it doesn't take the caret away. `focus`
 * must place the caret at once. A field that saves when it is left is none.
 */
export function useDraft(
  getElement: Draft["getElement"],
  focus?: () => void,
  { isEnabled = true, isForCustomer = false } = {},
): void {
  const latest = useLatest({ getElement, focus });
  useEffect(() => {
    if (!isEnabled) return;
    const draft: Draft = {
      isForCustomer,
      getElement: () => latest.current.getElement(),
      focus() {
        const element = draft.getElement();
        if (latest.current.focus) latest.current.focus();
        else if (element instanceof HTMLElement) element.focus({ preventScroll: true });
      },
    };
    drafts.push(draft);
    // A draft that was begun earlier goes on at its end.
    placeCaretAtEnd(draft.getElement());
    return () => void drafts.splice(drafts.indexOf(draft), 1);
  }, [latest, isEnabled, isForCustomer]);
}

export const getDraftOf = (focused: Element | null) =>
  isTypingTarget(focused) ? drafts.findLast(({ getElement }) => getElement()?.contains(focused)) : undefined;
