import { getDraftOf } from "./drafts";
import { getPlace, takesFocus } from "./focus-successor";

/** Where the focus goes back to from what opens now. */
export interface FocusMemory {
  /** What has the focus, then what opened the menu or panel around it, and so on. */
  origins: Element[];
  /** Where the last of them is. */
  place: ReturnType<typeof getPlace>;
  /** Puts the caret back into the first of them, once that has the focus again. */
  restoreCaret: () => void;
}

/** What had the focus before a menu or a field that will be gone soon. */
const memories = new WeakMap<Element, FocusMemory>();
const findMemory = (element: Element | null): FocusMemory | undefined =>
  element ? (memories.get(element) ?? findMemory(element.parentElement)) : undefined;

/**
 * Returns a function that puts the caret back into the text that has the focus now, once it has it again. A draft knows its
 * own, which may have moved since.
 */
function rememberCaret(): () => void {
  const text = document.activeElement?.closest('[contenteditable="true"]');
  const selection = getSelection();
  const caret = text && selection?.rangeCount ? selection.getRangeAt(0).cloneRange() : undefined;
  return () => {
    const draft = getDraftOf(document.activeElement);
    if (draft) return draft.focus();
    if (!caret || document.activeElement !== text || !text?.contains(caret.startContainer)) return;
    selection?.removeAllRanges();
    selection?.addRange(caret);
  };
}

function withOpeners(element: Element | null): Element[] {
  if (!element || element === document.body) return [];
  const layerId = element.closest('[role="menu"], [role="dialog"]')?.id;
  const opener = layerId ? document.querySelector(`[aria-controls="${CSS.escape(layerId)}"]`) : null;
  return [element, ...withOpeners(opener)];
}

export function rememberFocus(): FocusMemory {
  const origins = withOpeners(document.activeElement);
  return (
    findMemory(document.activeElement) ?? {
      origins,
      place: getPlace(origins.at(-1)),
      restoreCaret: rememberCaret(),
    }
  );
}

/** For what has the focus only for a while: what opens from there returns it to where it was before. */
export const passMemoryTo = (element: Element, memory: FocusMemory): void => void memories.set(element, memory);

/** For what closes while the focus is lent: it goes back there afterwards. Returns false if it isn't lent. */
export function returnLater(elements: (Element | null | undefined)[]): boolean {
  const memory = document.activeElement ? memories.get(document.activeElement) : undefined;
  const origins = elements.filter((element) => element?.isConnected) as Element[];
  if (memory && origins.length > 0) Object.assign(memory, { origins, place: getPlace(origins.at(-1)) });
  return Boolean(memory);
}

export function goBack({ origins, restoreCaret }: FocusMemory): void {
  if (origins.some(takesFocus)) restoreCaret();
}
