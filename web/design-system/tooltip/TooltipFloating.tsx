/*
 * Runs the floating half of a tooltip: it takes state and handlers from useTooltipFloating, gives
 * the reference side to the trigger through bindTrigger and spreads the floating side on
 * TooltipBody. It stays mounted while closed, because the trigger depends on the handlers bound
 * here.
 */
import { useTransitionStatus } from "@floating-ui/react";
import { type HTMLProps, useLayoutEffect } from "react";
import { FloatingPortal } from "../floating/FloatingPortal";
import { TooltipBody } from "./TooltipBody";
import type { TooltipFloatingOptions } from "./tooltip.types";
import { useTooltipFloating } from "./use-tooltip-floating";

interface TooltipFloatingProps extends TooltipFloatingOptions {
  bindTrigger: (props: HTMLProps<HTMLElement>) => void;
  /** The trigger got keyboard focus before this part mounted. */
  opensForFocus: boolean;
}

export function TooltipFloating({ bindTrigger, opensForFocus, ...options }: TooltipFloatingProps) {
  const { hideWhenReferenceHidden = false, portal = false, portalProps } = options;
  const floating = useTooltipFloating(options);
  const { refs, context, getReferenceProps, getFloatingProps, isReferenceHidden, style } = floating;
  const { status } = useTransitionStatus(context);

  // Binds before the browser paints, and again whenever getReferenceProps changes, so that the
  // trigger doesn't keep handlers of an earlier render.
  useLayoutEffect(() => {
    bindTrigger({ ...getReferenceProps(), ref: refs.setReference });
  }, [bindTrigger, getReferenceProps, refs]);

  const { onOpenChange } = context;
  // The focus event came before these handlers existed, so the opening is replayed here. The focus
  // is checked again because it may have moved on meanwhile, and the focus reason keeps the checks
  // in onOpenChange working.
  useLayoutEffect(() => {
    if (opensForFocus && document.activeElement?.matches(":focus-visible")) onOpenChange(true, undefined, "focus");
  }, [opensForFocus, onOpenChange]);

  // Content that is switched off keeps its trigger mounted, but shows no empty tooltip.
  if (!floating.isMounted || options.children === false) return null;
  const body = (
    <TooltipBody
      {...options}
      context={context}
      arrowRef={floating.arrowRef}
      status={status}
      floatingProps={{
        ...getFloatingProps(),
        ref: refs.setFloating,
        style: { ...style, ...(hideWhenReferenceHidden && isReferenceHidden && { visibility: "hidden" }) },
      }}
    />
  );
  return portal ? <FloatingPortal {...portalProps}>{body}</FloatingPortal> : body;
}
