import { type FocusEvent, type RefObject, useCallback, useEffectEvent, useLayoutEffect, useRef } from "react";

interface FocusRecoveryOptions {
  /** A change of this value means that the focused element may be gone. */
  trigger: unknown;
  scopeRef?: RefObject<Element | null>;
  getFallback: (lost: HTMLElement) => HTMLElement | null | undefined;
  /** Also gives focus back to an element that only moved. */
  refocusMoved?: boolean;
}

/** Moves focus to a fallback when the focused element disappears. Attach `onFocus` to the container. */
export function useFocusRecovery({ trigger, scopeRef, getFallback, refocusMoved = false }: FocusRecoveryOptions) {
  const lastFocused = useRef<HTMLElement | null>(null);
  const findFallback = useEffectEvent(getFallback);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the trigger decides when to check.
  useLayoutEffect(() => {
    const lost = lastFocused.current;
    if (!lost) return;
    const focused = document.activeElement;
    const isNowhere = !focused || focused === document.body;
    if (!isNowhere && focused !== lost) return;

    const scope = scopeRef?.current;
    if (
      !lost.isConnected ||
      (scope && !scope.contains(lost)) ||
      !lost.checkVisibility({ visibilityProperty: true }) ||
      lost.closest("[inert]")
    ) {
      lastFocused.current = null;
      findFallback(lost)?.focus();
    } else if (isNowhere && refocusMoved) {
      lost.focus();
    }
  }, [trigger, scopeRef, refocusMoved]);

  const onFocus = useCallback((event: FocusEvent<HTMLElement>) => {
    lastFocused.current = event.target;
  }, []);
  return { onFocus };
}
