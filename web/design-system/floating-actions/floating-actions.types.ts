import type { Placement } from "@floating-ui/react";
import type { CSSProperties, ReactNode, Ref } from "react";
import type { IconComponent } from "@/icons/icon-component";
import type { ButtonSize } from "../button/button.types";

export interface FloatingAction {
  key: string;
  label: string;
  icon: IconComponent;
  onClick: () => void;
  disabled?: boolean;
  tooltipContent?: ReactNode;
  kind?: "warning";
}

export interface FloatingActionsProps {
  /** The element that the bar is attached to; without it the bar is hidden. */
  anchor: Element | null | undefined;
  label: string;
  placement?: Placement;
  /** A spacing token without its "--". */
  edgeSpacing?: `spacing-${string}`;
  /** The bar stays within this element's visible area. */
  boundary?: Element | null;
  hideWhenClipped?: boolean;
  /** Overlaps the end of its anchor and fades out the content behind it. */
  mask?: boolean;
  animation?: "fade";
  portalRoot?: HTMLElement | null;
  barPortalRoot?: HTMLElement | null;
  className?: string;
  barClassName?: string;
  style?: CSSProperties;
  "data-testid"?: string;
  ref?: Ref<HTMLDivElement>;
  onDismiss?: () => void;
  onPointerExit?: (target: Element | null) => void;
  actions?: FloatingAction[];
  size?: ButtonSize;
  variant?: "icon";
  /** Any content in place of `actions`. */
  children?: ReactNode;
  onNavigateBack?: () => void;
  onNavigateForward?: () => void;
}
