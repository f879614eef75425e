import type { MouseEvent, ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";

export type TabSize = "md" | "lg";

export interface TabItem {
  key: string;
  label: ReactNode;
  selected?: boolean;
  /** Called without an event when chosen from the overflow menu. */
  onClick?: (event?: MouseEvent<HTMLElement>) => void;
  href?: string;
  /** For tabs without `href`. */
  disabled?: boolean;
  icon?: IconComponent;
  count?: number;
  maxCountDisplay?: number;
  /** The count as a badge, and not in parentheses. */
  asBadge?: boolean;
  suffix?: ReactNode;
  tooltip?: ReactNode;
  id?: string;
  "aria-controls"?: string;
}
