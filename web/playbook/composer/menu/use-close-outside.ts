import { type RefObject, useEffect } from "react";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { useLatest } from "@/foundation/react/use-latest";

/** Calls `onClose` for a press outside the panels, and when the focus leaves them and the text that they belong to. */
export function useCloseOutside(
  panels: readonly RefObject<Element | null>[],
  editorElement: Element | null,
  onClose: () => void,
): void {
  useClickOutside(panels, onClose);
  const latest = useLatest({ panels, editorElement, onClose });
  useEffect(() => {
    function handleFocus({ target }: FocusEvent): void {
      const { panels, editorElement, onClose } = latest.current;
      const elements = [editorElement, ...panels.map(({ current }) => current)];
      if (target instanceof Node && !elements.some((element) => element?.contains(target))) onClose();
    }
    document.addEventListener("focusin", handleFocus);
    return () => document.removeEventListener("focusin", handleFocus);
  }, [latest]);
}
