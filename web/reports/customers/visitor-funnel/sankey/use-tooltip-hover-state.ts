import { useEffect, useMemo, useState } from "react";

/** Long enough for the pointer to travel to the tooltip. */
const CLOSE_DELAY = 200;

/** What a tooltip is open for. It closes a moment after the pointer leaves, unless it is held. */
export function useTooltipHoverState<Target>() {
  const [target, setTarget] = useState<Target>();
  const controls = useMemo(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isHeld = false;
    const cancelClose = () => clearTimeout(timer);
    function scheduleClose() {
      cancelClose();
      timer = setTimeout(() => isHeld || setTarget(undefined), CLOSE_DELAY);
    }
    return {
      cancelClose,
      scheduleClose,
      /** Without a target it closes at once. */
      open(next: Target | undefined) {
        cancelClose();
        // A tooltip that is removed under the pointer gets no leave event.
        isHeld = false;
        setTarget(next);
      },
      hold() {
        isHeld = true;
        cancelClose();
      },
      release() {
        isHeld = false;
        scheduleClose();
      },
    };
  }, []);
  useEffect(() => controls.cancelClose, [controls]);
  return { target, ...controls };
}
