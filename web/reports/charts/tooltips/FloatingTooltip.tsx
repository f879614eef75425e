/*
 * Wraps the design system's tooltip so that its owner controls it: it is visible exactly while
 * there is an anchor, and hovering doesn't open it.
 */
import type { VirtualElement } from "@floating-ui/react";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { TooltipFloatingOptions } from "@/design-system/tooltip/tooltip.types";

interface FloatingTooltipProps extends TooltipFloatingOptions {
  anchor: VirtualElement | null;
  onMouseEnter?: () => void;
  /** Also called when Escape dismisses the tooltip. */
  onMouseLeave?: () => void;
  /**
   * Lets the pointer through to what lies beneath the tooltip.
   */
  nonInteractive?: boolean;
}

/** A tooltip without a trigger, shown at a rectangle of the page. */
export function FloatingTooltip({
  anchor,
  onMouseEnter,
  onMouseLeave,
  nonInteractive = false,
  children,
  ...options
}: FloatingTooltipProps) {
  if (!anchor) return null;
  // Scrolling and presses outside don't dismiss it. The options come last, so a caller can
  // override any of these settings.
  return (
    <Tooltip
      isVisible
      portal
      fullSpaceContent
      triggerOnHover={false}
      referenceElement={anchor}
      useDismissHookProps={{ ancestorScroll: false, outsidePress: false }}
      onClose={onMouseLeave}
      style={nonInteractive ? { pointerEvents: "none" } : undefined}
      {...options}
    >
      <div {...{ onMouseEnter, onMouseLeave }}>{children}</div>
    </Tooltip>
  );
}
