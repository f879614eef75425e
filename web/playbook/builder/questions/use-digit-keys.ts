import { type RefObject, useEffect, useEffectEvent } from "react";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isComposing } from "@/foundation/keyboard/is-composing";

interface DigitKeys {
  /** Keys count here, and on the page's body. */
  areaRef: RefObject<HTMLElement | null>;
  /** Keys count while this is visible. */
  rowsRef: RefObject<HTMLElement | null>;
  /** Digits are text, too. */
  isWriting: boolean;
  /** Gets a row's index. */
  onPick: (index: number) => void;
  /** Must focus a text field. The browser then writes the character into it, and digits are text from there on. */
  onText: () => void;
}

/** Lets the keys 1 to 9 pick a row of a list from anywhere around it. Any other character begins a text. */
export function useDigitKeys({ areaRef, rowsRef, isWriting, onPick, onText }: DigitKeys): void {
  const pick = useEffectEvent(onPick);
  const startText = useEffectEvent(onText);
  useEffect(() => {
    function handleKeyDown(event: KeyboardEvent): void {
      const { key, target, ctrlKey, altKey, metaKey, repeat } = event;
      // Space presses a button or scrolls.
      if (key.length !== 1 || key === " " || ctrlKey || altKey || metaKey || repeat || isComposing(event)) return;
      if (!(target instanceof Element) || isTypingTarget(target)) return;
      if (target !== document.body && !areaRef.current?.contains(target)) return;
      const rows = rowsRef.current;
      if (!rows?.checkVisibility()) return;
      if (isWriting || !/^[1-9]$/.test(key)) {
        startText();
        return;
      }
      if (Number(key) > rows.children.length) return;
      event.preventDefault();
      event.stopPropagation();
      pick(Number(key) - 1);
    }
    document.addEventListener("keydown", handleKeyDown, true);
    return () => document.removeEventListener("keydown", handleKeyDown, true);
  }, [areaRef, rowsRef, isWriting]);
}
