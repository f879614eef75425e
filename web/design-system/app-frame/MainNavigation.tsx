import { FloatingDelayGroup } from "@floating-ui/react";
import { type ComponentPropsWithRef, type PointerEvent, useEffect, useRef } from "react";
import { classNames } from "../class-names";
import { useAppFrame } from "./app-frame-context";
import styles from "./MainNavigation.module.css";
import { useRestingMouse } from "./use-resting-mouse";

/** Long enough that the mouse can cross the rail without opening the panel. */
const PANEL_HOVER_DELAY = 200;
const TOOLTIP_DELAY = { open: 500, close: 0 };
const TOOLTIP_GROUP_TIMEOUT = 400;

/** The rail at the left edge, with an item for each section. */
export function MainNavigation({ className, children, ...others }: ComponentPropsWithRef<"nav">) {
  const { isNavigationPinned, setUnpinnedNavigationVisibility, showNavigationLabels, isFloatingSideNavigationEnabled } =
    useAppFrame();
  const { isResting, onPointerMove } = useRestingMouse();
  const isHovered = useRef(false);
  const hoverTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new pin state cancels the hover timer, as leaving does
  useEffect(() => () => clearTimeout(hoverTimer.current), [isNavigationPinned]);

  /** Entering isn't enough: the rail also moves below a resting mouse, as when an alert above it closes. */
  function handlePointerMove(event: PointerEvent<HTMLElement>) {
    onPointerMove(event);
    if (event.pointerType !== "mouse" || isHovered.current) return;
    isHovered.current = true;
    clearTimeout(hoverTimer.current);
    if (isNavigationPinned) setUnpinnedNavigationVisibility(true);
    else hoverTimer.current = setTimeout(() => setUnpinnedNavigationVisibility(true), PANEL_HOVER_DELAY);
  }

  function handlePointerLeave(event: PointerEvent<HTMLElement>) {
    isHovered.current = false;
    if (event.pointerType !== "mouse" || (isFloatingSideNavigationEnabled && isResting(event))) return;
    clearTimeout(hoverTimer.current);
    setUnpinnedNavigationVisibility(false);
  }

  return (
    <nav
      {...others}
      className={classNames(
        styles["main-navigation"],
        showNavigationLabels && styles["main-navigation--with-labels"],
        className,
      )}
      onPointerMove={handlePointerMove}
      onPointerLeave={handlePointerLeave}
    >
      <FloatingDelayGroup delay={TOOLTIP_DELAY} timeoutMs={TOOLTIP_GROUP_TIMEOUT}>
        {children}
      </FloatingDelayGroup>
    </nav>
  );
}
