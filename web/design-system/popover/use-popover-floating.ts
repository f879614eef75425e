/*
 * Holds the state and geometry behind a popover: whether it is open, where it sits, how much
 * height is free and how it appears. Floating UI reports a request to open or close to
 * onOpenChange, which updates the hook's own state and tells the caller. The middleware places the
 * panel and measures the space left. All of it is returned together with the prop getters, which
 * the component spreads on trigger and panel.
 */
import {
  autoUpdate,
  type FlipOptions,
  flip,
  offset,
  type Placement,
  type SizeOptions,
  shift,
  size,
  type UseClickProps,
  type UseDismissProps,
  type UseTransitionStylesProps,
  useClick,
  useDismiss,
  useFloating,
  useFloatingNodeId,
  useInteractions,
  useRole,
  useTransitionStyles,
} from "@floating-ui/react";
import { useState } from "react";
import { flushSync } from "react-dom";
import { DurationToken } from "../tokens/design-tokens";
import { useMilliseconds } from "../tokens/use-milliseconds";

export interface PopoverFloatingOptions {
  /** Controls the visibility. */
  isVisible?: boolean;
  defaultOpen?: boolean;
  onOpen?: (event?: Event) => void;
  onClose?: (event?: Event) => void;
  placement?: Placement;
  flipOptions?: FlipOptions;
  /** Pixels between trigger and panel. */
  offsetSize?: number;
  floatingStrategy?: "absolute" | "fixed";
  /**
   * An escapeKey in useDismissHookProps wins over this.
   */
  closeOnEsc?: boolean;
  useDismissHookProps?: UseDismissProps;
  useClickHookProps?: UseClickProps;
  transitionOptions?: UseTransitionStylesProps;
  sizeOptions?: SizeOptions;
}

const WINDOW_MARGIN = 8;

/** Slides 10 pixels out of its trigger. */
const entrance: UseTransitionStylesProps["initial"] = ({ side }) => ({
  opacity: 0,
  ...{
    bottom: { marginTop: -10 },
    top: { marginTop: 10 },
    left: { marginLeft: 10 },
    right: { marginLeft: -10 },
  }[side],
});

export function usePopoverFloating({
  isVisible,
  defaultOpen = false,
  onOpen,
  onClose,
  placement = "bottom-start",
  flipOptions,
  offsetSize = 4,
  floatingStrategy = "absolute",
  closeOnEsc = true,
  useDismissHookProps,
  useClickHookProps,
  transitionOptions,
  sizeOptions,
}: PopoverFloatingOptions) {
  // Also updated while isVisible is given, though isVisible then decides what is shown.
  const [isOpenByItself, setIsOpenByItself] = useState(defaultOpen);
  // Infinity means not measured yet, so nothing limits the panel before size has run.
  const [availableHeight, setAvailableHeight] = useState(Number.POSITIVE_INFINITY);
  const nodeId = useFloatingNodeId();

  // The order of the middleware matters: size comes last, so it measures the side that flip has
  // chosen. With the trigger's lower edge at 400 in a window 600 high, 600 - 400 - 4 - 8 leaves
  // 188 pixels.
  const { refs, context, floatingStyles } = useFloating({
    nodeId,
    open: isVisible ?? isOpenByItself,
    // A controlled popover stays as it is until the parent changes isVisible in answer to onOpen
    // or onClose.
    onOpenChange(willOpen, event) {
      setIsOpenByItself(willOpen);
      if (willOpen) onOpen?.(event);
      else onClose?.(event);
    },
    placement,
    strategy: floatingStrategy,
    middleware: [
      offset(offsetSize),
      flip({ padding: WINDOW_MARGIN, ...flipOptions }),
      shift({ padding: WINDOW_MARGIN }),
      size({
        padding: WINDOW_MARGIN,
        ...sizeOptions,
        // Stands after the spread, so that a caller's apply can't replace the measurement; it is
        // called afterwards instead.
        apply(state) {
          // Synchronous, so that the panel is never painted taller than the available space.
          flushSync(() => setAvailableHeight(Math.max(0, state.availableHeight)));
          sizeOptions && "apply" in sizeOptions && sizeOptions.apply?.(state);
        },
      }),
    ],
    whileElementsMounted: autoUpdate,
  });
  const interactions = useInteractions([
    useClick(context, useClickHookProps),
    useDismiss(context, { escapeKey: closeOnEsc, ...useDismissHookProps }),
    useRole(context, { role: "dialog" }),
  ]);
  // isMounted stays true until the closing transition has ended. transitionOptions may replace
  // both the entrance and the duration.
  const { isMounted, styles: transitionStyles } = useTransitionStyles(context, {
    initial: entrance,
    duration: useMilliseconds(DurationToken.Fast1),
    ...transitionOptions,
  });
  return { nodeId, refs, context, floatingStyles, availableHeight, isMounted, transitionStyles, ...interactions };
}
