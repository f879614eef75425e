import { type RefObject, useEffect, useEffectEvent } from "react";
import { useClickOutside } from "@/foundation/react/use-click-outside";

/** Calls `onClose` for a press outside the panels, and when the focus leaves them and the text that they belong to. */
export function useCloseOutside(
  panels: readonly RefObject<Element | null>[],
  editorElement: Element | null,
  onClose: () => void,
): void {
  useClickOutside(panels, onClose);
  const checkFocus = useEffectEvent(({ target }: FocusEvent) => {
    const elements = [editorElement, ...panels.map(({ current }) => current)];
    if (target instanceof Node && !elements.some((element) => element?.contains(target))) onClose();
  });
  useEffect(() => {
    const handleFocus = (event: FocusEvent) => checkFocus(event);
    document.addEventListener("focusin", handleFocus);
    return () => document.removeEventListener("focusin", handleFocus);
  }, []);
}
