import { useEffectEvent, useLayoutEffect } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";

/** Returns false to leave the key to others. */
export type PickerKeyHandler = (event: KeyboardEvent) => unknown;
export type RegisterKey = (key: string, handler: PickerKeyHandler) => () => void;

/** Whether the focused element has a use of its own for the key. */
function isForOtherControl({ key, target }: KeyboardEvent): boolean {
  if (!(target instanceof Element) || key === "Escape") return false;
  if (key === "Enter" && target.matches("button, a, [type=checkbox]")) return true;
  return target.matches('input, textarea, [role^="menu"]') && !target.closest("[data-picker-layer]");
}

/** Listens in the capture phase, because an editor acts on a key before it bubbles to the document. */
export const registerPickerKey: RegisterKey = (key, handler) => {
  function onKeyDown(event: KeyboardEvent): void {
    const hasModifier = event.ctrlKey || event.metaKey || event.altKey || event.shiftKey;
    if (event.key !== key || hasModifier || isComposing(event) || isForOtherControl(event)) return;
    if (handler(event) === false) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  }
  document.addEventListener("keydown", onKeyDown, true);
  return () => document.removeEventListener("keydown", onKeyDown, true);
};

/** Takes keys away from the editor while a picker is open. */
export function usePickerKeys(
  handlers: Record<string, PickerKeyHandler>,
  enabled = true,
  registerKey: RegisterKey = registerPickerKey,
): void {
  const getKeys = useEffectEvent(() => Object.keys(handlers));
  const handle = useEffectEvent((key: string, event: KeyboardEvent) => handlers[key]?.(event));
  useLayoutEffect(() => {
    if (!enabled) return;
    const stops = getKeys().map((key) => registerKey(key, (event) => handle(key, event)));
    return () => {
      for (const stop of stops) stop();
    };
  }, [enabled, registerKey]);
}

/** The next index in the direction that `isSelectable` accepts, wrapping around; -1 when there is none. */
export function stepIndex<Item>(
  items: readonly Item[],
  from: number,
  step: 1 | -1,
  isSelectable: (item: Item) => boolean = () => true,
): number {
  for (let distance = 1; distance <= items.length; distance++) {
    const index = (((from + step * distance) % items.length) + items.length) % items.length;
    if (isSelectable(items[index] as Item)) return index;
  }
  return -1;
}
