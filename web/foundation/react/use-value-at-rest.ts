import { useEffect, useRef, useState } from "react";

/** How long the pointer has to be still before nobody seems to be aiming at anything. */
const PAUSE = 400;

/**
 * Follows the value while the pointer rests, so that what it adds or removes doesn't move a control that somebody is
 * about to press. A press ends the aiming, and shows at once what it changes. Pass a memoized value.
 */
export function useValueAtRest<T>(value: T, initial: T): T {
  const [shown, setShown] = useState(initial);
  const busyUntil = useRef(0);

  useEffect(() => {
    const handleAim = () => {
      busyUntil.current = performance.now() + PAUSE;
    };
    const handleClick = () => {
      busyUntil.current = 0;
    };
    const options = { capture: true, passive: true };
    window.addEventListener("pointermove", handleAim, options);
    window.addEventListener("pointerdown", handleAim, options);
    window.addEventListener("click", handleClick, options);
    return () => {
      window.removeEventListener("pointermove", handleAim, options);
      window.removeEventListener("pointerdown", handleAim, options);
      window.removeEventListener("click", handleClick, options);
    };
  }, []);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    function showAtRest(): void {
      const wait = busyUntil.current - performance.now();
      if (wait > 0) timer = setTimeout(showAtRest, wait);
      else setShown(value);
    }
    showAtRest();
    return () => clearTimeout(timer);
  }, [value]);

  return shown;
}
