/*
 * Draws the pointer between a tooltip and its reference, either as Floating UI's SVG arrow in the
 * colours of the kind or as a custom image.
 */
import { FloatingArrow, type FloatingContext } from "@floating-ui/react";
import type { Ref } from "react";
import { classNames } from "../class-names";
import styles from "./Tooltip.module.css";
import type { TooltipBoxProps, TooltipKind } from "./tooltip.types";

/**
 * The basic entry serves tooltips without a kind; there the stroke differs from the fill, so the
 * arrow continues the box's border.
 */
const tooltipArrowColours: Record<TooltipKind | "basic", { stroke: string; fill: string }> = {
  basic: { stroke: "var(--tooltip-border-for-svg)", fill: "var(--tooltip-background-basic)" },
  invert: { stroke: "var(--tooltip-background-invert)", fill: "var(--tooltip-background-invert)" },
  validation: {
    stroke: "var(--surface-accent-emphasis-low-negative)",
    fill: "var(--surface-accent-emphasis-low-negative)",
  },
};

interface TooltipArrowProps extends Pick<TooltipBoxProps, "kind" | "customArrow" | "arrowOffsetX" | "arrowOffsetY"> {
  context: FloatingContext;
  arrowRef: Ref<SVGSVGElement>;
}

export function TooltipArrow({
  context,
  arrowRef,
  kind,
  customArrow,
  arrowOffsetX = 0,
  arrowOffsetY = 0,
}: TooltipArrowProps) {
  if (!customArrow) {
    const colors = tooltipArrowColours[kind ?? "basic"];
    return <FloatingArrow ref={arrowRef} context={context} width={10} height={5} strokeWidth={1} {...colors} />;
  }
  // The image doesn't take arrowRef. Its place comes from the class for the resolved placement, so
  // after a flip from top to bottom it uses tooltip__arrow--bottom, and the offsets then shift it
  // in pixels.
  return (
    <img
      src={customArrow}
      alt=""
      className={classNames(styles.tooltip__arrow, styles[`tooltip__arrow--${context.placement}`])}
      style={{ translate: `${arrowOffsetX}px ${arrowOffsetY}px` }}
    />
  );
}
