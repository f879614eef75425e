import type { FlipOptions, OpenChangeReason, Placement } from "@floating-ui/react";
import type { CSSProperties, MouseEvent, ReactNode, Ref } from "react";
import type { FloatingPortalProps } from "../floating/FloatingPortal";

export interface ActionMenuOption {
  /** Unique within the menu; also the item's test id. */
  key: string;
  element: ReactNode;
  onClick?: (event: MouseEvent<HTMLElement>) => void;
  disabled?: boolean;
  kind?: "warning";
  withDivider?: boolean;
  /** A command among checkable items: it has no checked state. */
  isCommand?: boolean;
  /** A tooltip for the item, usually to explain why it is disabled. */
  tooltipContent?: ReactNode;
  tooltipProps?: { placement?: Placement; hoverOnDelay?: number };
  href?: string;
  /** Not an item, but the header of those that follow. */
  groupHeader?: boolean;
  /** Opens a submenu. */
  options?: ActionMenuOption[];
  /** The submenu's options are still loading. */
  loading?: boolean;
  /** Content of its own in place of a submenu's options. */
  submenu?: ReactNode;
}

export type CloseReason = OpenChangeReason;
export type CloseHandler = (reason?: CloseReason, event?: Event) => void;

/**
 * Renders a component that works out the options and passes them to `render`. The menu mounts it on its first use, so a
 * list of many rows doesn't pay for their menus.
 */
export type OptionsSource = (render: (options: ActionMenuOption[]) => ReactNode) => ReactNode;

export interface ActionMenuProps {
  options: ActionMenuOption[];
  triggerRenderer: ReactNode;
  triggerClassName?: string;
  /** Controls the open state. */
  visible?: boolean;
  defaultOpen?: boolean;
  onOpen?: () => void;
  onClose?: CloseHandler;
  placement?: Placement;
  flipOptions?: FlipOptions;
  floatingStrategy?: "absolute" | "fixed";
  portal?: boolean;
  portalProps?: Pick<FloatingPortalProps, "root">;
  /** As wide as the trigger. */
  listFullWidth?: boolean;
  /** When given, even empty, the items can be checked. */
  selectedOptions?: readonly string[];
  keepOpenOnClick?: boolean;
  /** Leaves the focus in the trigger, such as in a search field that filters the options. */
  keepFocusInTrigger?: boolean;
  footer?: ReactNode;
  listRef?: Ref<HTMLDivElement>;
  className?: string;
  style?: CSSProperties;
  "aria-label"?: string;
  "data-testid"?: string;
}
