import {
  autoUpdate,
  flip,
  offset,
  safePolygon,
  shift,
  useDismiss,
  useFloating,
  useHover,
  useInteractions,
} from "@floating-ui/react";
import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useState } from "react";
import { classNames } from "../class-names";
import { FloatingPortal } from "../floating/FloatingPortal";
import { FloatingRefProvider } from "../floating/FloatingRef";
import type { HoverPreviewOptions } from "./HoverPreview";
import styles from "./HoverPreview.module.css";

export function HoverPreviewFloating({
  triggerRef,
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
}: HoverPreviewOptions & { triggerRef: RefObject<HTMLElement | null> }) {
  const [isHovered, setIsHovered] = useState(false);
  const [lastSignal, setLastSignal] = useState(closeSignal);
  if (lastSignal !== closeSignal) {
    setLastSignal(closeSignal);
    setIsHovered(false);
  }
  const isOpen = isVisible ?? isHovered;
  const floating = useFloating({
    open: isOpen,
    onOpenChange: setIsHovered,
    placement,
    strategy: "fixed",
    middleware: [offset(offsetSize), flip(flipOptions), shift({ padding: 8 })],
    whileElementsMounted: autoUpdate,
  });
  const { refs, context } = floating;
  const { getFloatingProps } = useInteractions([
    useHover(context, {
      enabled: isVisible === undefined,
      mouseOnly: true,
      move: false,
      delay: { open: openDelay, close: closeDelay },
      handleClose: isLoading ? null : safePolygon(),
    }),
    useDismiss(context, { ancestorScroll: true }),
  ]);
  useLayoutEffect(() => refs.setReference(triggerRef.current), [refs, triggerRef]);

  const reportOpen = useEffectEvent(() => onOpen?.());
  const reportClose = useEffectEvent(() => onClose?.());
  useEffect(() => {
    if (!isOpen) return;
    reportOpen();
    return () => reportClose();
  }, [isOpen]);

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
