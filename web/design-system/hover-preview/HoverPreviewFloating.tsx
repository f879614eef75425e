/*
 * Holds the open state and the positioned card of a hover preview. The trigger is rendered by the
 * parent: its element comes in through `triggerRef`, and the event handlers made here go back
 * through `bindTrigger`. Visibility is either controlled from outside or follows the pointer, and
 * the card, the trigger's attributes and the callbacks all go by that one result.
 */
import { autoUpdate, flip, offset, shift, useDismiss, useFloating, useInteractions } from "@floating-ui/react";
import { type HTMLProps, type RefObject, useEffect, useEffectEvent, useLayoutEffect, useState } from "react";
import { classNames } from "../class-names";
import { FloatingPortal } from "../floating/FloatingPortal";
import { FloatingRefProvider } from "../floating/FloatingRef";
import { usePointing } from "../floating/use-pointing";
import type { HoverPreviewOptions } from "./HoverPreview";
import styles from "./HoverPreview.module.css";

interface HoverPreviewFloatingProps extends HoverPreviewOptions {
  triggerRef: RefObject<HTMLElement | null>;
  bindTrigger: (props: HTMLProps<HTMLElement>) => void;
}

export function HoverPreviewFloating({
  triggerRef,
  bindTrigger,
  children,
  placement = "top-start",
  flipOptions,
  offsetSize = 4,
  openDelay = 500,
  closeDelay = 150,
  closeSignal,
  isVisible,
  isLoading = false,
  onOpen,
  onClose,
  className,
  "aria-label": label,
  "data-testid": testId = "hover-preview-card",
}: HoverPreviewFloatingProps) {
  const [isHovered, setIsHovered] = useState(false);
  const [lastSignal, setLastSignal] = useState(closeSignal);
  // Setting state during render makes React start over before it paints, so the card isn't shown
  // again for the new signal. On mount both are equal, and nothing is closed.
  if (lastSignal !== closeSignal) {
    setLastSignal(closeSignal);
    setIsHovered(false);
  }
  // A controlled `false` keeps the card closed; only undefined leaves the decision to hovering.
  const isOpen = isVisible ?? isHovered;
  // `onOpenChange` sets the hovered state alone, so dismissing can't close a card that `isVisible`
  // holds open.
  const floating = useFloating({
    open: isOpen,
    onOpenChange: setIsHovered,
    placement,
    strategy: "fixed",
    middleware: [offset(offsetSize), flip(flipOptions), shift({ padding: 8 })],
    whileElementsMounted: autoUpdate,
  });
  const { refs, context } = floating;
  const pointing = usePointing(context, {
    enabled: isVisible === undefined,
    mouseOnly: true,
    openDelay,
    closeDelay,
    isEnterable: !isLoading,
  });
  // Besides Escape and a press outside, scrolling an ancestor of the trigger closes the card.
  const { getReferenceProps, getFloatingProps } = useInteractions([
    ...pointing,
    useDismiss(context, { ancestorScroll: true }),
  ]);
  useLayoutEffect(() => refs.setReference(triggerRef.current), [refs, triggerRef]);
  // Hands over the handlers again whenever they or the state change, so that the trigger doesn't
  // keep outdated ones. The open mark is set even while the card is still loading.
  useLayoutEffect(() => {
    const props: Record<string, unknown> = getReferenceProps();
    bindTrigger(isOpen ? { ...props, "data-card-open": "" } : props);
  }, [bindTrigger, getReferenceProps, isOpen]);

  // Effect events call the latest callbacks without being dependencies: a parent that passes a new
  // function at each render doesn't cause another report.
  const reportOpen = useEffectEvent(() => onOpen?.());
  const reportClose = useEffectEvent(() => onClose?.());
  useEffect(() => {
    if (!isOpen) return;
    reportOpen();
    // Runs when the card closes, and also when it is unmounted while open.
    return () => reportClose();
  }, [isOpen]);

  // This has to come after the hooks, which must run at every render. A loading card already
  // counts as open, so `onOpen` can be what starts the loading.
  if (!isOpen || isLoading) return null;
  return (
    <FloatingPortal>
      <div
        ref={refs.setFloating}
        style={floating.floatingStyles}
        className={styles.positioner}
        // React bubbles a portal's events to the row or message that holds the trigger.
        {...getFloatingProps({ onClick: (event) => event.stopPropagation() })}
      >
        <div
          role="dialog"
          aria-label={label}
          data-testid={testId}
          data-side={floating.placement.split("-")[0]}
          className={classNames(styles.card, className)}
        >
          <FloatingRefProvider floatingRef={refs.floating}>{children}</FloatingRefProvider>
        </div>
      </div>
    </FloatingPortal>
  );
}
