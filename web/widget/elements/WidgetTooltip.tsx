/*
 * Shows a bubble beside its trigger on hover, press, visible focus or a call from the parent.
 * Opening measures the trigger in the layer's own pixels and stores the resulting CSS offsets.
 * That stored position is also the open state, and null means closed. The bubble is portalled into
 * the tooltip layer, so an ancestor that clips the trigger doesn't clip it. It is measured once
 * per opening and doesn't follow a trigger that moves.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { useClickOutside } from "@/foundation/react/use-click-outside";
import { measureIn, useLayers } from "./LayerRoots";

const EDGE_MARGIN = 8;
const ARROW = { width: 16, height: 10 };

type Placement = "top" | "bottom";

/** The tooltip hangs from the edge of its trigger that is nearer to the frame's side. */
export function positionTooltip(
  trigger: Pick<DOMRect, "left" | "right" | "top" | "bottom" | "width">,
  frame: { width: number; height: number },
  placement: Placement,
) {
  // In a frame 400 wide, a trigger from 350 to 396 hangs from the right at a distance of 4. The
  // margin raises the inset to 8, so `clampOffset` is 4.
  const side = trigger.left > frame.width / 2 ? "right" : "left";
  const distance = side === "right" ? frame.width - trigger.right : trigger.left;
  const inset = Math.max(distance, EDGE_MARGIN);
  const clampOffset = inset - distance;
  // Above the trigger the bubble is anchored by its bottom edge, so it grows upwards and its
  // height needn't be measured.
  const vertical = placement === "top" ? { bottom: frame.height - trigger.top } : { top: trigger.bottom };
  // The arrow moves back by `clampOffset` to stay centred on the trigger. With the trigger 46 wide
  // it gets 23 - 8 - 4 = 11, so its centre is 8 + 11 + 8 = 27 from the frame's side, as is the
  // trigger's. The minimum of 4 keeps it off the bubble's corner.
  return {
    clampOffset,
    box: { ...vertical, [side]: inset, maxWidth: Math.min(240, frame.width - inset - EDGE_MARGIN) },
    arrow: { [side]: Math.max(4, trigger.width / 2 - ARROW.width / 2 - clampOffset) },
  };
}

interface WidgetTooltipProps {
  description: ReactNode;
  placement?: Placement;
  trigger?: "hover" | "press";
  /** Also opens on a press, for screens without hover. */
  allowTouch?: boolean;
  animated?: boolean;
  kind?: "hint" | "error";
  controlsRef?: Ref<{ open: () => void; close: () => void }>;
  /**
   * `isProgrammatic` is true for calls through `controlsRef` and false for what the visitor does.
   */
  onOpenChange?: (isOpen: boolean, isProgrammatic: boolean) => void;
  isDisabled?: boolean;
  children: ReactNode;
}

const fadeIn = keyframes({ from: { opacity: 0 } });

const Trigger = styled.span({ display: "inline-flex" });

/**
 * `&&` outranks the layer's rule that gives its children pointer events. The arrow is 10 high and
 * sits at 4 - 10 = -6, so it overlaps the bubble by 4; the margin of 8 then leaves a gap of 2 to
 * the trigger.
 */
const Bubble = styled.div<{ isError: boolean; isAbove: boolean; isAnimated: boolean }>(
  ({ theme, isError, isAbove, isAnimated }) => ({
    ...theme.typography.caption,
    position: "absolute",
    marginBlock: ARROW.height - 2,
    padding: "6px 10px",
    borderRadius: theme.borderRadius.sm,
    background: isError ? theme.colors.error : theme.colors.inverse,
    color: isError ? theme.colors.errorContrast : theme.colors.inverseText,
    animation: isAnimated ? `${fadeIn} 150ms ease-out` : undefined,
    "&&": { pointerEvents: "none" },
    "& > i": {
      ...ARROW,
      position: "absolute",
      [isAbove ? "bottom" : "top"]: 4 - ARROW.height,
      background: "inherit",
      clipPath: isAbove ? "polygon(0 0, 100% 0, 50% 100%)" : "polygon(50% 0, 100% 100%, 0 100%)",
    },
  }),
);

export function WidgetTooltip({
  placement = "bottom",
  trigger = "hover",
  kind = "hint",
  ...props
}: WidgetTooltipProps) {
  const { description, allowTouch, animated = false, controlsRef, onOpenChange, isDisabled, children } = props;
  const { tooltips: layer } = useLayers();
  const triggerRef = useRef<HTMLSpanElement>(null);
  // A ref, as only the event handlers read it and a change needs no render.
  const hasVisibleFocus = useRef(false);
  const [position, setPosition] = useState<ReturnType<typeof positionTooltip> | null>(null);

  function open(isProgrammatic = false) {
    // While it is open, a further call neither measures again nor reports an opening.
    if (isDisabled || position || !layer || !triggerRef.current) return;
    const frame = { width: layer.offsetWidth, height: layer.offsetHeight };
    setPosition(positionTooltip(measureIn(layer, triggerRef.current), frame, placement));
    if (onOpenChange) requestAnimationFrame(() => onOpenChange(true, isProgrammatic));
  }

  function close(isProgrammatic = false) {
    // Pointer leaves, blurs and clicks also arrive while nothing is open, and must not report a
    // closing.
    if (!position) return;
    setPosition(null);
    onOpenChange?.(false, isProgrammatic);
  }

  // Without a dependency list the handle is renewed after each render, so its functions see the
  // current `position`.
  useImperativeHandle(controlsRef, () => ({ open: () => open(true), close: () => close(true) }));
  useClickOutside([triggerRef], () => close(), position !== null);
  // Runs after every render to close a tooltip that becomes disabled while open. The check in
  // `close` keeps this from looping.
  useEffect(() => {
    if (isDisabled) close();
  });

  // A tap fires pointer enter and leave as well, which would open and close the tooltip at once,
  // so touch is left to the click handler. During visible focus, a passing pointer must not close
  // what the focus opened.
  const followsHover = (pointerType: string) =>
    trigger === "hover" && pointerType !== "touch" && !hasVisibleFocus.current;
  return (
    <>
      <Trigger
        ref={triggerRef}
        onPointerEnter={({ pointerType }) => followsHover(pointerType) && open()}
        onPointerLeave={({ pointerType }) => followsHover(pointerType) && close()}
        onClick={() => (trigger === "press" || allowTouch ? open() : close())}
        onFocus={({ target }) => {
          // React's focus event bubbles, so `target` is the focused child. A button clicked with
          // the mouse usually doesn't match, and its focus then opens nothing.
          hasVisibleFocus.current = target.matches(":focus-visible");
          if (hasVisibleFocus.current) open();
        }}
        onBlur={() => {
          // Hands control back to the pointer, which is ignored while this is true.
          hasVisibleFocus.current = false;
          close();
        }}
        onKeyDown={({ key }) => key === "Escape" && close()}
      >
        {children}
      </Trigger>
      {position &&
        layer &&
        createPortal(
          <Bubble
            role="tooltip"
            style={position.box}
            isError={kind === "error"}
            isAbove={placement === "top"}
            isAnimated={animated}
          >
            <i style={position.arrow} />
            <span style={{ position: "relative" }}>{description}</span>
          </Bubble>,
          layer,
        )}
    </>
  );
}
