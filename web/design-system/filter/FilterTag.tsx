/*
 * Puts a tooltip around a chip and decides when it may show. The chip reports whether its value is
 * cut off; that state and the number of selected options tell whether something is hidden.
 * `onRemove` is handed on only for a secondary chip.
 */
import { type ReactNode, useState } from "react";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./Filter.module.css";
import { FilterButton, type FilterButtonProps } from "./FilterButton";

export interface FilterTagProps extends FilterButtonProps {
  tooltipContent?: ReactNode;
  /** By default the tooltip only shows when the chip is truncated or hides values. */
  tooltipMode?: "auto" | "always";
  tooltipPlacement?: TooltipProps["placement"];
}

const HOVER_DELAY = 800;

/** A filter's chip, with a tooltip for whatever doesn't fit. */
export function FilterTag({
  tooltipContent,
  tooltipMode = "auto",
  tooltipPlacement = "top",
  kind,
  onRemove,
  ...chip
}: FilterTagProps) {
  const [isCutOff, setIsCutOff] = useState(false);
  const { isOpen = false, totalOptions = 0 } = chip;
  // With 3 options the chip shows the first and "+2", so it is incomplete even when its text fits.
  const isLabelComplete = !isCutOff && totalOptions <= 1;
  // Becomes false or undefined for the tooltip, so it can hold the tooltip back but not force it
  // open. Even "always" needs content and a closed chip.
  const isTooltipHidden =
    tooltipContent === undefined || tooltipContent === null || isOpen || (tooltipMode === "auto" && isLabelComplete);
  return (
    <Tooltip
      kind="invert"
      portal
      placement={tooltipPlacement}
      hoverOnDelay={HOVER_DELAY}
      className={styles["filter-tag__tooltip"]}
      triggerClassName={styles["filter-tag"]}
      isVisible={isTooltipHidden ? false : undefined}
      triggerRenderer={
        <FilterButton
          {...chip}
          {...(kind === "secondary" ? { kind, onRemove } : { kind: "primary" })}
          onTextOverflowChange={(willBeCutOff) => {
            // This handler replaces the one spread from `chip`, so it must call that one itself.
            setIsCutOff(willBeCutOff);
            chip.onTextOverflowChange?.(willBeCutOff);
          }}
        />
      }
    >
      <div className={styles["filter-tag__tooltip-content"]}>{tooltipContent}</div>
    </Tooltip>
  );
}
