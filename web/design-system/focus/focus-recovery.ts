import { type FocusEvent, type RefObject, useCallback, useEffectEvent, useLayoutEffect, useRef } from "react";
import { isFocusFree } from "./focus-return";

interface FocusRecoveryOptions {
  /** A change of this value means that the focused element may be gone. */
  trigger: unknown;
  scopeRef?: RefObject<Element | null>;
  getFallback: (lost: HTMLElement) => HTMLElement | null | undefined;
}

/** Moves focus to a fallback when the focused element disappears. Attach `onFocus` to the container. */
export function useFocusRecovery({ trigger, scopeRef, getFallback }: FocusRecoveryOptions) {
  const lastFocused = useRef<HTMLElement | null>(null);
  const findFallback = useEffectEvent(getFallback);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the trigger decides when to check.
  useLayoutEffect(() => {
    const lost = lastFocused.current;
    if (!lost || !(isFocusFree() || document.activeElement === lost)) return;
    const isShown = lost.checkVisibility({ visibilityProperty: true }) && !lost.closest("[inert]");
    if (isShown && (scopeRef?.current?.contains(lost) ?? true)) return;
    lastFocused.current = null;
    findFallback(lost)?.focus();
  }, [trigger, scopeRef]);

  const onFocus = useCallback((event: FocusEvent<HTMLElement>) => {
    lastFocused.current = event.target;
  }, []);
  return { onFocus };
}
