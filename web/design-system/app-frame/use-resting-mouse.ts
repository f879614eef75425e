import { type PointerEvent, useRef } from "react";

const getPosition = ({ screenX, screenY }: PointerEvent) => `${screenX} ${screenY}`;

/**
 * Tells a mouse that leaves an element from an element that moves away from a resting mouse, as below a new alert.
 * Pass `follow` the events of the mouse that enters and moves.
 */
export function useRestingMouse() {
  const position = useRef("");
  return {
    follow(event: PointerEvent): void {
      position.current = getPosition(event);
    },
    isResting: (event: PointerEvent) => position.current === getPosition(event),
  };
}
