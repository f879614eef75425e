import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import { TooltipCopilot } from "@/design-system/tooltip-copilot/TooltipCopilot";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { useProductTourStore } from "@/stores/onboarding/product-tour";

const SETTLE_DELAY = 600;
/** An anchor this close to the window's bottom leaves no room for a tooltip that grows downwards. */
const BOTTOM_MARGIN = 200;

/**
 * Where a tooltip fits beside the anchor. Null until the anchor has settled, and while it has no size or is cut off: by
 * the window, by its folded card, or by the tab header that it has scrolled under.
 */
function useAnchorPlacement(anchor: Element | null, enabled: boolean) {
  const [placement, setPlacement] = useState<"left-start" | "left-end" | null>(null);
  useEffect(() => {
    if (!anchor || !enabled) return;
    let [isInView, isSettled, frame, timer] = [false, false, 0, 0];
    function measure(): void {
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(() => {
        const box = anchor?.getBoundingClientRect();
        if (!box?.height || !isInView || !isSettled) setPlacement(null);
        else setPlacement(innerHeight - box.bottom < BOTTOM_MARGIN ? "left-end" : "left-start");
      });
    }
    const visibility = new IntersectionObserver(
      (entries) => {
        isInView = (entries.at(-1)?.intersectionRatio ?? 0) >= 0.9;
        measure();
      },
      { threshold: 0.9 },
    );
    const size = new ResizeObserver(() => {
      clearTimeout(timer);
      timer = window.setTimeout(() => {
        isSettled = true;
        measure();
      }, SETTLE_DELAY);
    });
    visibility.observe(anchor);
    size.observe(anchor);
    addEventListener("scroll", measure, true);
    addEventListener("resize", measure);
    return () => {
      visibility.disconnect();
      size.disconnect();
      removeEventListener("scroll", measure, true);
      removeEventListener("resize", measure);
      clearTimeout(timer);
      cancelAnimationFrame(frame);
      setPlacement(null);
    };
  }, [anchor, enabled]);
  return placement;
}

interface GuidanceTooltipProps {
  /** Matters only until the tooltip first shows. */
  isEligible: boolean;
  title: string;
  text: string;
  onShown: () => void;
  onConfirm: () => void;
  onDismiss?: () => void;
  children: ReactNode;
}

/** A one-time hint beside a part of the details panel. It gives way to onboarding dialogs and tours. */
export function GuidanceTooltip({
  isEligible,
  title,
  text,
  onShown,
  onConfirm,
  onDismiss,
  children,
}: GuidanceTooltipProps) {
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const [phase, setPhase] = useState<"waiting" | "shown" | "closed">("waiting");
  const hasModal = useOnboardingModalsStore(({ currentModal }) => currentModal !== null);
  const hasTour = useProductTourStore(({ isVisible }) => isVisible);
  const isWanted = (phase === "shown" || (phase === "waiting" && isEligible)) && !hasModal && !hasTour;
  const placement = useAnchorPlacement(anchor, isWanted);
  const isDue = isWanted && placement !== null && phase === "waiting";
  const reportShown = useEffectEvent(onShown);
  useEffect(() => {
    if (!isDue) return;
    setPhase("shown");
    reportShown();
  }, [isDue]);

  const closeWith = (callback?: () => void) => () => {
    setPhase("closed");
    callback?.();
  };
  return (
    <>
      <div ref={setAnchor}>{children}</div>
      {isWanted && placement && (
        <FloatingPortal>
          <TooltipCopilot
            {...{ title, text, placement }}
            isVisible
            floatingStrategy="fixed"
            referenceElement={anchor}
            onClose={closeWith(onDismiss)}
            footer={
              <Button kind="primary" size="sm" onClick={closeWith(onConfirm)}>
                Got it
              </Button>
            }
          />
        </FloatingPortal>
      )}
    </>
  );
}
