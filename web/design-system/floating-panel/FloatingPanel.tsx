/*
 * Slides a dialog element in and out by changing a single inset. The element itself stays in the
 * page, while its children are there only as long as useAnimations reports isMounted. Once they
 * are mounted, their measured size gives the position at which the panel is open.
 */
import { type ComponentPropsWithRef, type CSSProperties, useLayoutEffect, useRef, useState } from "react";
import { classNames } from "../class-names";
import { useAnimations } from "../motion/use-animations";
import styles from "./FloatingPanel.module.css";

type Placement = "top" | "bottom" | "left" | "right";

/**
 * The ref is left out because the panel needs its own to measure and animate the element.
 */
interface FloatingPanelProps extends Omit<ComponentPropsWithRef<"div">, "ref"> {
  ariaLabel?: string;
  ariaLabelledBy?: string;
  isVisible: boolean;
  /** The side of the container that it comes from. */
  placement?: Placement;
  /** Covers the whole container. */
  fullSpace?: boolean;
}

/**
 * A panel is placed by the inset opposite its side: one from the bottom uses top, where 100% puts
 * it just below the container.
 */
const EDGES = { bottom: "top", top: "bottom", right: "left", left: "right" } as const;

/** A panel that slides out of one side of its container. */
export function FloatingPanel({
  ariaLabel,
  ariaLabelledBy,
  isVisible,
  placement = "bottom",
  fullSpace = false,
  className,
  style,
  children,
  ...others
}: FloatingPanelProps) {
  const elementRef = useRef<HTMLDivElement>(null);
  const { isOpen, isMounted } = useAnimations({ isVisible, elementRef, animationDuration: 300 });
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  // Measures before the browser paints, once each time the children mount.
  useLayoutEffect(() => {
    if (isMounted && elementRef.current)
      setSize({ width: elementRef.current.offsetWidth, height: elementRef.current.offsetHeight });
  }, [isMounted]);

  const extent = placement === "top" || placement === "bottom" ? height : width;
  // A bottom panel 80 high in a container of 300 gets a top of 220, so that the bottom edges meet.
  const openAt = fullSpace ? "0%" : `calc(100% - ${extent}px)`;
  const position: CSSProperties = { [EDGES[placement]]: isOpen ? openAt : "100%" };
  return (
    <div
      role="dialog"
      data-testid="floating-panel"
      {...others}
      ref={elementRef}
      aria-label={ariaLabel}
      aria-labelledby={ariaLabelledBy}
      aria-hidden={!isOpen}
      className={classNames(
        styles["floating-panel"],
        styles[`floating-panel--${placement}`],
        fullSpace && styles["floating-panel--full-space"],
        className,
      )}
      style={{ ...style, ...position }}
    >
      {isMounted && children}
    </div>
  );
}
