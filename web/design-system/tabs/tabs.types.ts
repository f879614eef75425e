import type { MouseEvent, ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";

export type TabSize = "md" | "lg";

export interface TabItem {
  key: string;
  label: ReactNode;
  selected?: boolean;
  /** Without an event it was chosen from the menu of folded tabs. */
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
