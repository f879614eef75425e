import { type RefObject, useEffect, useEffectEvent } from "react";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isComposing } from "@/foundation/keyboard/is-composing";

interface DigitKeys {
  /** Keys count here, and on the page's body. */
  areaRef: RefObject<HTMLElement | null>;
  /** Keys count while this is visible. */
  rowsRef: RefObject<HTMLElement | null>;
  /** Gets a row's index. */
  onPick: (index: number) => void;
}

/** Lets the keys 1 to 9 pick a row of a list from anywhere around it. */
export function useDigitKeys({ areaRef, rowsRef, onPick }: DigitKeys): void {
  const pick = useEffectEvent(onPick);
  useEffect(() => {
    function handleKeyDown(event: KeyboardEvent): void {
      const { key, target, ctrlKey, altKey, metaKey, repeat } = event;
      if (!/^[1-9]$/.test(key) || ctrlKey || altKey || metaKey || repeat || isComposing(event)) return;
      if (!(target instanceof Element) || isTypingTarget(target)) return;
      if (target !== document.body && !areaRef.current?.contains(target)) return;
      const rows = rowsRef.current;
      if (!rows?.checkVisibility() || Number(key) > rows.children.length) return;
      event.preventDefault();
      event.stopPropagation();
      pick(Number(key) - 1);
    }
    document.addEventListener("keydown", handleKeyDown, true);
    return () => document.removeEventListener("keydown", handleKeyDown, true);
  }, [areaRef, rowsRef]);
}
