import {
  autoUpdate,
  flip,
  hide,
  offset,
  shift,
  useFloating,
  useMergeRefs,
  useTransitionStyles,
} from "@floating-ui/react";
import { type KeyboardEvent, useCallback, useEffect, useLayoutEffect, useRef, useState } from "react";
import { classNames } from "../class-names";
import { FloatingPortal } from "../floating/FloatingPortal";
import { focusFirstTabbable, focusTabbableAfter } from "../focus/focus-move";
import { getTabbable } from "../focus/tabbable";
import { DurationToken } from "../tokens/design-tokens";
import { useMilliseconds } from "../tokens/use-milliseconds";
import styles from "./FloatingActions.module.css";
import { FloatingActionsItems } from "./FloatingActionsItems";
import type { FloatingActionsProps } from "./floating-actions.types";
import { registerOverflowMenu } from "./is-inside-floating-actions";
import { useFloatingActionsDismiss } from "./use-floating-actions-dismiss";

const readPixels = (token: string) =>
  Number.parseFloat(getComputedStyle(document.documentElement).getPropertyValue(token)) || 0;

/** A small action bar beside the hovered item. */
export function FloatingActions({ anchor, ...props }: FloatingActionsProps) {
  // The last anchor, for the moment in which the bar fades out. Most items of a list never have one.
  const [lastAnchor, setLastAnchor] = useState(anchor);
  if (anchor && anchor !== lastAnchor) setLastAnchor(anchor);
  return lastAnchor ? <Bar {...props} anchor={anchor} lastAnchor={lastAnchor} /> : null;
}

function Bar({
  anchor,
  lastAnchor,
  label,
  placement = "right",
  edgeSpacing = "spacing-1",
  boundary,
  hideWhenClipped = true,
  mask = true,
  animation,
  portalRoot,
  barPortalRoot,
  className,
  barClassName,
  style,
  "data-testid": testId,
  ref,
  onDismiss,
  onPointerExit,
  actions,
  size = "sm",
  children,
  onNavigateBack,
  onNavigateForward,
}: FloatingActionsProps & { lastAnchor: Element }) {
  const barRef = useRef<HTMLDivElement>(null);
  const [isOverflowOpen, setIsOverflowOpen] = useState(false);

  const fadeDuration = useMilliseconds(DurationToken.Fast1);
  const spacing = readPixels(`--${edgeSpacing}`);
  const isAtEnd = placement === "right";
  const liesOverAnchor = mask && isAtEnd;
  const clip = boundary ? { boundary } : {};
  const isOpen = Boolean(anchor) || isOverflowOpen;
  const { refs, context, floatingStyles, middlewareData } = useFloating({
    open: isOpen,
    placement,
    strategy: "fixed",
    middleware: liesOverAnchor
      ? [
          offset(({ rects }) => -rects.floating.width - spacing),
          shift({ mainAxis: false, crossAxis: true, ...clip }),
          hide(clip),
        ]
      : // To the left of an item are its icon or label and what explains it, so a bar at its end moves over the item.
        [
          offset(spacing),
          !isAtEnd && flip(clip),
          shift({ crossAxis: isAtEnd, padding: readPixels("--spacing-1"), ...clip }),
          hide(clip),
        ],
    whileElementsMounted: autoUpdate,
  });
  // The `elements.reference` option only positions against its first value, and a table moves one bar from row to row.
  useLayoutEffect(() => refs.setPositionReference(lastAnchor), [refs, lastAnchor]);
  const { isMounted, styles: transitionStyles } = useTransitionStyles(context, {
    duration: animation === "fade" ? fadeDuration : 0,
  });
  useFloatingActionsDismiss({ anchor, barRef, onDismiss, onPointerExit });

  const attach = useMergeRefs([barRef, ref]);
  const registerMenu = useCallback((menu: HTMLElement | null) => registerOverflowMenu(barRef.current, menu), []);

  // In a portal the bar is elsewhere in the DOM, so Tab is routed in and out manually.
  useEffect(() => {
    if (!barPortalRoot || !(anchor instanceof HTMLElement)) return;
    const enter = (event: globalThis.KeyboardEvent) => {
      const isLast = document.activeElement === (getTabbable(anchor).at(-1) ?? anchor);
      if (event.key === "Tab" && !event.shiftKey && isLast && focusFirstTabbable(barRef.current))
        event.preventDefault();
    };
    anchor.addEventListener("keydown", enter);
    return () => anchor.removeEventListener("keydown", enter);
  }, [anchor, barPortalRoot]);

  const leave = (event: KeyboardEvent) => {
    if (event.key !== "Tab") return;
    const reachable = getTabbable(barRef.current);
    const isAtEdge = document.activeElement === (event.shiftKey ? reachable[0] : reachable.at(-1));
    const navigate = event.shiftKey ? onNavigateBack : onNavigateForward;
    if (!isAtEdge || !(navigate || barPortalRoot)) return;
    if (navigate) navigate();
    // After the last item of the page, the browser knows where to go on.
    else if (!event.shiftKey && !focusTabbableAfter(lastAnchor, { exclude: barRef.current })) return;
    else if (event.shiftKey && lastAnchor instanceof HTMLElement) lastAnchor.focus();
    event.preventDefault();
  };

  if (!isMounted) return null;
  const isHidden = hideWhenClipped && middlewareData.hide?.referenceHidden;
  const hasMovedOverAnchor = isAtEnd && Boolean(middlewareData.shift?.x);
  const bar = (
    <div
      ref={refs.setFloating}
      data-row-actions=""
      className={classNames(styles["floating-actions__positioner"], className)}
      style={{ ...style, ...floatingStyles, ...(isHidden && { visibility: "hidden" }) }}
    >
      <div
        ref={attach}
        role="toolbar"
        aria-label={label}
        data-testid={testId}
        className={classNames(
          styles["floating-actions"],
          liesOverAnchor && styles["floating-actions--mask"],
          !liesOverAnchor && (actions || hasMovedOverAnchor) && styles["floating-actions--float"],
          barClassName,
        )}
        style={transitionStyles}
        onKeyDown={leave}
      >
        {actions ? (
          <FloatingActionsItems
            actions={actions}
            size={size}
            isOverflowOpen={isOverflowOpen}
            onOverflowOpenChange={setIsOverflowOpen}
            portalRoot={portalRoot}
            menuListRef={registerMenu}
          />
        ) : (
          children
        )}
      </div>
    </div>
  );
  if (!barPortalRoot) return bar;
  // The portal's own tab order handling would make the buttons untabbable whenever focus leaves the bar.
  return (
    <FloatingPortal root={barPortalRoot} preserveTabOrder={false}>
      {bar}
    </FloatingPortal>
  );
}
