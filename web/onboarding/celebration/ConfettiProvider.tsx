/*
 * Provides the function that fires confetti, together with the one canvas that it is drawn on. A
 * request either fires at once or, while the observed element is out of view, waits in a ref until
 * an effect sees the element appear. The canvas is rendered into the body, outside the provider's
 * own place in the page.
 */
import { type ReactNode, useEffect, useMemo, useRef } from "react";
import { createPortal } from "react-dom";
import { useIntersectionObserver } from "@/design-system/measurement/use-intersection-observer";
import { useLatest } from "@/foundation/react/use-latest";
import styles from "./Confetti.module.css";
import { createConfettiCannon } from "./confetti-cannon";
import { ConfettiContext, type ConfettiContextValue } from "./use-confetti";

interface ConfettiProviderProps {
  children: ReactNode;
  /** A burst waits until the observed element can be seen. */
  shouldOnlyDisplayInViewport?: boolean;
}

/** Lets everything below it celebrate with `useConfetti`. */
export function ConfettiProvider({ children, shouldOnlyDisplayInViewport = true }: ConfettiProviderProps) {
  const surfaceRef = useRef<HTMLCanvasElement>(null);
  // Created by the first burst and then kept, because the cannon counts its bursts to know which
  // is the newest.
  const fireRef = useRef<ReturnType<typeof createConfettiCannon>>(null);
  // Holds one request at most: a later one replaces it, so they don't pile up.
  const pendingRef = useRef<Parameters<ConfettiContextValue["displayConfetti"]>>(null);
  const { ref: intersectionRef, isIntersecting: isElementInViewport } = useIntersectionObserver({ threshold: 0.2 });
  // A ref, so that a `displayConfetti` kept from an earlier render still sees the current
  // visibility.
  const canFireRef = useLatest(isElementInViewport || !shouldOnlyDisplayInViewport);

  const context = useMemo<ConfettiContextValue>(
    () => ({
      async displayConfetti(originRef, settings) {
        const { current: surface } = surfaceRef;
        // Without an origin or a canvas the request is dropped, not kept for later.
        if (!originRef.current || !surface) return;
        if (!canFireRef.current) {
          pendingRef.current = [originRef, settings];
          return;
        }
        // A burst that fires now also cancels one that was waiting.
        pendingRef.current = null;
        fireRef.current ??= createConfettiCannon(surface);
        await fireRef.current(originRef.current, settings);
      },
      isElementInViewport,
      intersectionRef,
    }),
    [canFireRef, intersectionRef, isElementInViewport],
  );

  useEffect(() => {
    const { current: pending } = pendingRef;
    if (!isElementInViewport || !pending) return;
    // Also when its element is gone, or it would start from another one later.
    pendingRef.current = null;
    void context.displayConfetti(...pending);
  }, [context, isElementInViewport]);

  return (
    <ConfettiContext value={context}>
      {children}
      {createPortal(<canvas ref={surfaceRef} id="confetti" className={styles.surface} aria-hidden />, document.body)}
    </ConfettiContext>
  );
}
