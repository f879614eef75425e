import type { OpenChangeReason, Placement, UseClickProps, UseDismissProps, VirtualElement } from "@floating-ui/react";
import type { CSSProperties, ElementType, ReactNode } from "react";
import type { FloatingPortalProps } from "../floating/FloatingPortal";
import type { DelayToken } from "../tokens/design-tokens";

export type TooltipKind = "invert" | "validation";

export interface TooltipBoxProps {
  children?: ReactNode;
  kind?: TooltipKind;
  className?: string;
  style?: CSSProperties;
  id?: string;
  "data-testid"?: string;
  /** No padding, and room for images. */
  fullSpaceContent?: boolean;
  /** Places the content as it is. */
  disableDefaultStyles?: boolean;
  /** The URL of an image that takes the place of the arrow. */
  customArrow?: string;
  arrowOffsetX?: number;
  arrowOffsetY?: number;
}

export interface TooltipFloatingOptions extends TooltipBoxProps {
  /** Hover and keyboard focus open it. */
  triggerOnHover?: boolean;
  triggerOnClick?: boolean;
  useClickHookProps?: UseClickProps;
  /** Milliseconds, or a token. */
  hoverOnDelay?: number | DelayToken;
  hoverOffDelay?: number;
  /** Applies the show delay even when controlled by `isVisible`. */
  includeShowDelay?: boolean;
  /** Shares its delays with the other tooltips of the group around it. */
  delayGroup?: boolean;
  closeOnTriggerBlur?: boolean;
  useDismissHookProps?: UseDismissProps;
  /** Controls the visibility. */
  isVisible?: boolean;
  onOpen?: () => void;
  onClose?: (reason?: OpenChangeReason) => void;
  placement?: Placement;
  allowedPlacements?: Placement[];
  offsetMainAxis?: number;
  offsetCrossAxis?: number;
  floatingStrategy?: "absolute" | "fixed";
  /** What it points at, in place of the trigger. */
  referenceElement?: Element | VirtualElement | null;
  hideWhenReferenceHidden?: boolean;
  portal?: boolean;
  portalProps?: Omit<FloatingPortalProps, "children">;
}

export interface TooltipProps extends TooltipFloatingOptions {
  triggerRenderer?: ReactNode | (() => ReactNode);
  triggerAs?: ElementType;
  triggerClassName?: string;
  /** For a trigger that is no control, such as an icon or a text: the Tab key reaches it, which opens the tooltip. */
  focusableTrigger?: boolean;
}
