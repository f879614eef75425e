import { useEffect, useEffectEvent } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";

/** Gives the menu each key before the text gets it. The handler returns whether it has used the key. */
export function useMenuKeys(onKey: (key: string) => boolean): void {
  const offerKey = useEffectEvent(onKey);
  useEffect(() => {
    function handle(event: KeyboardEvent): void {
      const hasModifier = event.shiftKey || event.ctrlKey || event.metaKey || event.altKey;
      if (hasModifier || isComposing(event) || !offerKey(event.key)) return;
      event.preventDefault();
      event.stopPropagation();
    }
    window.addEventListener("keydown", handle, true);
    return () => window.removeEventListener("keydown", handle, true);
  }, []);
}

/** For after a key has changed the highlighted row, which is the last `data-active` one of the list. */
export function scrollToActiveRow(list: Element | null): void {
  const rows = list?.querySelectorAll("[data-active=true]");
  rows?.item(rows.length - 1)?.scrollIntoView({ block: "nearest" });
}
