import type { Placement } from "@floating-ui/react";
import type { CSSProperties, ReactNode } from "react";
import type { FloatingPortalProps } from "../floating/FloatingPortal";

export interface ActionBarOption {
  key: string;
  label: string;
  /** The icon. */
  element: ReactNode;
  onClick?: () => void;
  /** The entry's link target when it is in the overflow menu. */
  href?: string;
  withDivider?: boolean;
  showTooltip?: boolean;
  showTooltipDelay?: number;
  tooltipContent?: ReactNode;
  tooltipPortal?: boolean;
  tooltipPortalProps?: Omit<FloatingPortalProps, "children">;
  badge?: boolean;
  /** Hidden, rather than moved to the menu, when it doesn't fit. */
  hideInMenu?: boolean;
}

export interface ActionBarProps {
  options: ActionBarOption[];
  activeOptionKeys?: readonly string[];
  /** "menu" folds what doesn't fit; "scroll" keeps everything in the row. */
  mode?: "menu" | "scroll";
  variant?: "horizontal" | "vertical";
  size?: "sm" | "md";
  /** The pixels that one action takes. */
  itemSize?: number;
  /** How many actions to show until the bar has been measured. */
  initialCount?: number;
  renderItem?: (option: ActionBarOption, state: { isActive: boolean; vertical: boolean }) => ReactNode;
  renderMenuTrigger?: (state: { isOpen: boolean; hasHiddenBadge: boolean; hasHiddenActive: boolean }) => ReactNode;
  menuFooter?: ReactNode;
  menuPlacement?: Placement;
  floatingStrategy?: "absolute" | "fixed";
  portal?: boolean;
  portalProps?: Pick<FloatingPortalProps, "root">;
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}
