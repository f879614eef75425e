import { type RefObject, useEffect } from "react";
import { useLatest } from "@/foundation/react/use-latest";

/** The message boxes on the page. The one of a dialog comes last. */
const boxes: RefObject<() => void>[] = [];

/** Lets `focusMessageEditor` move the focus into this message box. */
export function useMessageEditor(focus: () => void): void {
  const latest = useLatest(focus);
  useEffect(() => {
    boxes.push(latest);
    return () => void boxes.splice(boxes.indexOf(latest), 1);
  }, [latest]);
}

/** Puts the caret where the agent writes to the customer. Returns whether there is such a box yet. */
export function focusMessageEditor(): boolean {
  boxes.at(-1)?.current();
  return boxes.length > 0;
}
