import { type PointerEvent, useRef } from "react";

const getPosition = ({ screenX, screenY }: PointerEvent) => `${screenX} ${screenY}`;

/** Tells a mouse that leaves an element from an element that moves away from a resting mouse, as below a new alert. */
export function useRestingMouse() {
  const position = useRef<string>(undefined);
  return {
    onPointerMove(event: PointerEvent): void {
      position.current = getPosition(event);
    },
    /** A mouse that hasn't moved since the page was loaded rests too. */
    isResting: (event: PointerEvent) => (position.current ?? getPosition(event)) === getPosition(event),
  };
}
