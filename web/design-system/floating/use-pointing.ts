import {
  type ElementProps,
  type FloatingRootContext,
  safePolygon,
  type UseHoverProps,
  useHover,
} from "@floating-ui/react";
import { type PointerEvent, useEffect, useMemo } from "react";
import { watchLostPointer } from "../interaction/watch-lost-pointer";

interface PointingOptions extends Pick<UseHoverProps, "enabled" | "mouseOnly"> {
  /** Milliseconds for which the pointer has to rest. */
  openDelay: number;
  closeDelay: number;
  /** The pointer can move from the trigger into what has opened. */
  isEnterable: boolean;
  /** A press closes it until the pointer has left the trigger. */
  isClosedByPress?: boolean;
}

/**
 * Opens a tooltip or a card for a pointer that was moved to its trigger, and closes it once the pointer is elsewhere.
 * A trigger that has itself moved under a resting pointer opens nothing, since nobody points at it.
 */
export function usePointing(
  context: FloatingRootContext,
  { enabled = true, mouseOnly, openDelay, closeDelay, isEnterable, isClosedByPress = true }: PointingOptions,
): ElementProps[] {
  const { open, onOpenChange, dataRef } = context;
  const { domReference, floating } = context.elements;
  const hover = useHover(context, {
    enabled,
    mouseOnly,
    move: false,
    // Without a delay of its own, entering the trigger opens nothing before the pointer moves there.
    restMs: Math.max(openDelay, 1),
    delay: { open: 0, close: closeDelay },
    handleClose: isEnterable ? safePolygon() : null,
  });
  useEffect(() => {
    if (!enabled || !open || !dataRef.current.openEvent?.type.startsWith("mouse")) return;
    return watchLostPointer([domReference, floating], () => onOpenChange(false, undefined, "hover"));
  }, [enabled, open, dataRef, domReference, floating, onOpenChange]);
  const press = useMemo(
    () => ({
      reference: {
        onPointerDown: ({ nativeEvent }: PointerEvent) => onOpenChange(false, nativeEvent, "reference-press"),
      },
    }),
    [onOpenChange],
  );
  return [hover, enabled && isClosedByPress ? press : {}];
}
