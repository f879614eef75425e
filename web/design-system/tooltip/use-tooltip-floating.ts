import {
  arrow,
  autoPlacement,
  autoUpdate,
  flip,
  hide,
  type OpenChangeReason,
  offset,
  safePolygon,
  shift,
  useClick,
  useDelayGroup,
  useDismiss,
  useFloating,
  useFocus,
  useHover,
  useInteractions,
  useRole,
  useTransitionStyles,
} from "@floating-ui/react";
import { useContext, useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import { DelayToken, DurationToken } from "../tokens/design-tokens";
import { useMilliseconds } from "../tokens/use-milliseconds";
import { HideTooltipsContext } from "./hide-tooltips-context";
import type { TooltipFloatingOptions } from "./tooltip.types";

const GAP = 8;
const WINDOW_MARGIN = 8;
/** A menu gives the focus back to its trigger within this time. */
const FOCUS_RETURN_TIME = 300;

/** Follows the flag, but turns on only after `delay` milliseconds. */
function useLateFlag(flag: boolean, delay: number): boolean {
  const [isLate, setIsLate] = useState(flag && delay === 0);
  useEffect(() => {
    if (!flag) return setIsLate(false);
    const timer = setTimeout(() => setIsLate(true), delay);
    return () => clearTimeout(timer);
  }, [flag, delay]);
  return flag && (delay === 0 || isLate);
}

/** Returns a function that tells the focus that a menu gives back to its trigger from one that asks for the tooltip. */
function useIsFocusReturning(isMenuOpen: boolean): () => boolean {
  const closedAt = useRef(Number.NEGATIVE_INFINITY);
  useLayoutEffect(() => {
    if (!isMenuOpen) return;
    return () => {
      closedAt.current = performance.now();
    };
  }, [isMenuOpen]);
  return () => performance.now() - closedAt.current < FOCUS_RETURN_TIME;
}

export function useTooltipFloating({
  triggerOnHover = true,
  triggerOnClick = false,
  useClickHookProps,
  hoverOnDelay = DelayToken.Fast2,
  hoverOffDelay,
  includeShowDelay = false,
  delayGroup = false,
  closeOnTriggerBlur = false,
  useDismissHookProps,
  isVisible,
  onOpen,
  onClose,
  placement = "top",
  allowedPlacements,
  offsetMainAxis = GAP,
  offsetCrossAxis = 0,
  floatingStrategy,
  referenceElement,
}: TooltipFloatingOptions) {
  const [isRequested, setIsRequested] = useState(false);
  const arrowRef = useRef<SVGSVGElement>(null);
  const tokenDelay = useMilliseconds(typeof hoverOnDelay === "number" ? DelayToken.Fast2 : hoverOnDelay);
  const showDelay = typeof hoverOnDelay === "number" ? hoverOnDelay : tokenDelay;
  // A tooltip that closes with the hover can't be entered, so a click on it goes to what it covers.
  const isTransparent = hoverOffDelay === 0;
  const isHidden = useContext(HideTooltipsContext);
  const isFocusReturning = useIsFocusReturning(isHidden);
  if (isHidden && isRequested) setIsRequested(false);
  const isWanted = !isHidden && (isVisible ?? isRequested);
  const isOpen = useLateFlag(isWanted, includeShowDelay && isVisible !== undefined ? showDelay : 0);

  // A narrow window may have no room on either side.
  const fallbackAxisSideDirection = /^(left|right)/.test(placement) ? "start" : "none";

  const { refs, context, floatingStyles, middlewareData } = useFloating({
    open: isOpen,
    onOpenChange(willOpen, _event, reason?: OpenChangeReason) {
      if (willOpen && (isHidden || (reason === "focus" && isFocusReturning()))) return;
      setIsRequested(willOpen);
      if (willOpen) onOpen?.();
      else onClose?.(reason);
    },
    placement,
    ...(floatingStrategy && { strategy: floatingStrategy }),
    middleware: [
      offset({ mainAxis: offsetMainAxis, crossAxis: offsetCrossAxis }),
      allowedPlacements
        ? autoPlacement({ allowedPlacements })
        : flip({ padding: WINDOW_MARGIN, fallbackAxisSideDirection }),
      shift({ padding: WINDOW_MARGIN }),
      arrow({ element: arrowRef, padding: 8 }),
      hide(),
    ],
    whileElementsMounted: autoUpdate,
  });

  useLayoutEffect(() => {
    if (referenceElement) refs.setPositionReference(referenceElement);
  }, [refs, referenceElement]);

  const { delay: groupDelay } = useDelayGroup(context, { enabled: delayGroup });
  const blur = useMemo(
    () =>
      closeOnTriggerBlur && !triggerOnHover
        ? {
            reference: { onBlur: (event: React.FocusEvent) => context.onOpenChange(false, event.nativeEvent, "focus") },
          }
        : {},
    [closeOnTriggerBlur, triggerOnHover, context.onOpenChange],
  );
  const interactions = useInteractions([
    useHover(context, {
      enabled: triggerOnHover,
      delay: delayGroup ? groupDelay : { open: showDelay, close: hoverOffDelay ?? 0 },
      handleClose: isTransparent ? null : safePolygon(),
      move: false,
    }),
    useFocus(context, { enabled: triggerOnHover }),
    useClick(context, { ...useClickHookProps, enabled: useClickHookProps?.enabled ?? triggerOnClick }),
    // Escape propagates to the layer that contains the trigger.
    useDismiss(context, { ancestorScroll: true, bubbles: { escapeKey: true }, ...useDismissHookProps }),
    useRole(context, { role: "tooltip" }),
    blur,
  ]);
  const { isMounted, styles: transitionStyles } = useTransitionStyles(context, {
    duration: useMilliseconds(DurationToken.Fast1),
  });

  return {
    refs,
    context,
    arrowRef,
    isMounted,
    style: { ...floatingStyles, ...transitionStyles, ...(isTransparent && { pointerEvents: "none" as const }) },
    isReferenceHidden: middlewareData.hide?.referenceHidden ?? false,
    ...interactions,
  };
}
