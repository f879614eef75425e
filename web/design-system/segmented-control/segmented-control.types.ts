/*
 * Describes a segment and the callback for choosing one, as shared by the row, its collapsed forms
 * and the measuring.
 */
import type { MouseEvent, ReactElement, ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";
import type { IconProps } from "../icon/Icon";

export type SegmentedControlSize = "sm" | "md" | "lg";

export interface SegmentedControlButton {
  id: string;
  /**
   * If no segment has a label, the control never collapses.
   */
  label?: string;
  ariaLabel?: string;
  icon?: IconComponent | ReactElement<{ className?: string }>;
  iconProps?: Omit<IconProps, "source" | "size">;
  loading?: boolean;
  disabled?: boolean;
  tooltipContent?: ReactNode;
  closeTooltipOnTriggerBlur?: boolean;
  "data-testid"?: string;
}

/**
 * The event is there for a click on a segment and absent for a choice from a list.
 */
export type ChooseSegment = (id: string, event?: MouseEvent<HTMLElement>) => void;
