/*
 * Holds the state and behaviour of one tooltip. Pointer, focus, click and dismissal all report to
 * onOpenChange, which records a request and informs the owner; the request, or isVisible in its
 * place, then passes the hiding context and an optional delay to become the open state. Floating
 * UI positions the box from that, and the merged prop getters go back to the caller for the
 * trigger and the box.
 */
import {
  arrow,
  autoPlacement,
  autoUpdate,
  flip,
  hide,
  type OpenChangeReason,
  offset,
  shift,
  useClick,
  useDelayGroup,
  useDismiss,
  useFloating,
  useFocus,
  useInteractions,
  useRole,
  useTransitionStyles,
} from "@floating-ui/react";
import { useContext, useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import { isFocusPassedOn } from "@/foundation/react/use-value-at-rest";
import { usePointing } from "../floating/use-pointing";
import { hasFocusable } from "../focus/tabbable";
import { DelayToken, DurationToken } from "../tokens/design-tokens";
import { useMilliseconds } from "../tokens/use-milliseconds";
import { HideTooltipsContext } from "./hide-tooltips-context";
import type { TooltipFloatingOptions } from "./tooltip.types";

const GAP = 8;
const WINDOW_MARGIN = 8;
/** An info icon, whose explanation may be long enough to be followed with the pointer or a magnifier. */
const INFO_ICON = '[role=img][tabindex="0"]';

/** Follows the flag, but turns on only after `delay` milliseconds. */
function useLateFlag(flag: boolean, delay: number): boolean {
  // With no delay the flag holds from the first render, without waiting for an effect.
  const [isLate, setIsLate] = useState(flag && delay === 0);
  useEffect(() => {
    if (!flag) return setIsLate(false);
    // With a delay of 300, a flag that drops after 200 clears this timer and never shows.
    const timer = setTimeout(() => setIsLate(true), delay);
    return () => clearTimeout(timer);
  }, [flag, delay]);
  // The flag is tested again so that turning off takes effect in the same render, before the
  // effect resets isLate.
  return flag && (delay === 0 || isLate);
}

/**
 * A delay without an open part counts as 0, so { close: 200 } opens at once.
 */
const getOpenDelay = (delay: ReturnType<typeof useDelayGroup>["delay"]) =>
  typeof delay === "number" ? delay : (delay.open ?? 0);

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
  // Hooks can't be called conditionally, so a numeric delay still looks up a token, whose result
  // the next line ignores.
  const tokenDelay = useMilliseconds(typeof hoverOnDelay === "number" ? DelayToken.Fast2 : hoverOnDelay);
  const showDelay = typeof hoverOnDelay === "number" ? hoverOnDelay : tokenDelay;
  // Most are read at a glance. They can't be entered, so that a click on one goes to what it covers.
  const [isWorthEntering, setIsWorthEntering] = useState(true);
  // An explicit hoverOffDelay decides alone: 0 makes the box impossible to enter, 200 makes it
  // enterable.
  const isEnterable = hoverOffDelay === undefined ? isWorthEntering : hoverOffDelay > 0;
  const isHidden = useContext(HideTooltipsContext);
  // Drops the request during render, so the tooltip doesn't reopen by itself once the menu closes.
  // Testing isRequested keeps this from looping.
  if (isHidden && isRequested) setIsRequested(false);
  // Only an undefined isVisible falls back to the request; false keeps the tooltip closed.
  const isWanted = !isHidden && (isVisible ?? isRequested);
  // The delay applies to controlled tooltips only, since usePointing already gets showDelay for
  // hovering.
  const isOpen = useLateFlag(isWanted, includeShowDelay && isVisible !== undefined ? showDelay : 0);

  // A narrow window may have no room on either side.
  const fallbackAxisSideDirection = /^(left|right)/.test(placement) ? "start" : "none";

  const { refs, context, floatingStyles, middlewareData } = useFloating({
    open: isOpen,
    onOpenChange(willOpen, _event, reason?: OpenChangeReason) {
      // Refused openings leave before onOpen, so the owner doesn't hear of them.
      if (willOpen && (isHidden || (reason === "focus" && isFocusPassedOn()))) return;
      setIsRequested(willOpen);
      // A controlled tooltip reports each close, even when not open yet: with isVisible true and
      // the show delay still running, the owner must learn that the pointer has left.
      if (willOpen) onOpen?.();
      else if (isOpen || isVisible !== undefined) onClose?.(reason);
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
    // Moves only the position; the handlers stay on the trigger.
    if (referenceElement) refs.setPositionReference(referenceElement);
  }, [refs, referenceElement]);

  const { floating, domReference } = context.elements;
  // Looks into the box once it is mounted, before paint, as its content can't be searched earlier.
  useLayoutEffect(() => {
    if (floating) setIsWorthEntering(hasFocusable(floating) || Boolean(domReference?.querySelector(INFO_ICON)));
  }, [floating, domReference]);

  // A screen reader reads what describes the focused control, not what describes the element around that.
  useLayoutEffect(() => {
    const focused = document.activeElement;
    // Only a control inside the trigger needs this; the role interaction describes the trigger
    // itself.
    const isControl = focused && focused !== domReference && domReference?.contains(focused);
    if (!floating || !isControl || focused.hasAttribute("aria-describedby")) return;
    // A label equal to the tooltip's text would be read twice.
    if (focused.getAttribute("aria-label") === floating.textContent) return;
    const { id } = floating;
    focused.setAttribute("aria-describedby", id);
    return () => {
      // An error may describe the control by now.
      if (focused.getAttribute("aria-describedby") === id) focused.removeAttribute("aria-describedby");
    };
  }, [floating, domReference]);

  const { delay: groupDelay } = useDelayGroup(context, { enabled: delayGroup });
  // With hover on, useFocus already closes on blur, so this handler is added only without it.
  const blur = useMemo(
    () =>
      closeOnTriggerBlur && !triggerOnHover
        ? {
            reference: { onBlur: (event: React.FocusEvent) => context.onOpenChange(false, event.nativeEvent, "focus") },
          }
        : {},
    [closeOnTriggerBlur, triggerOnHover, context.onOpenChange],
  );
  // In a group the shared open delay replaces showDelay. A press closes the tooltip only if it
  // neither opens by click nor is controlled.
  const pointing = usePointing(context, {
    enabled: triggerOnHover,
    openDelay: delayGroup ? getOpenDelay(groupDelay) : showDelay,
    closeDelay: hoverOffDelay ?? 0,
    isEnterable,
    isClosedByPress: !triggerOnClick && isVisible === undefined,
  });
  const focus = useFocus(context, { enabled: triggerOnHover });
  // Merges the handlers, so that several can listen to the same event. The caller's dismiss
  // options come last and can override the defaults here, while the click flag is settled after
  // its options.
  const interactions = useInteractions([
    ...pointing,
    focus,
    // From the trigger, the focus may go on to a link inside.
    { floating: { onBlur: focus.reference?.onBlur } },
    useClick(context, { ...useClickHookProps, enabled: useClickHookProps?.enabled ?? triggerOnClick }),
    // Escape propagates to the layer that contains the trigger.
    useDismiss(context, { ancestorScroll: true, bubbles: { escapeKey: true }, ...useDismissHookProps }),
    useRole(context, { role: "tooltip" }),
    blur,
  ]);
  // isMounted outlasts the open state by the closing transition, so the box can fade before it is
  // removed.
  const { isMounted, styles: transitionStyles } = useTransitionStyles(context, {
    duration: useMilliseconds(DurationToken.Fast1),
  });

  return {
    refs,
    context,
    arrowRef,
    isMounted,
    style: { ...floatingStyles, ...transitionStyles, ...(!isEnterable && { pointerEvents: "none" as const }) },
    isReferenceHidden: middlewareData.hide?.referenceHidden ?? false,
    ...interactions,
  };
}
