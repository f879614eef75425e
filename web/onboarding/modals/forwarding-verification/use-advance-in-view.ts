import { useEffect, useState } from "react";

const DELAY = 600;

const isInView = () => document.visibilityState === "visible" && document.hasFocus();

/** Whether a step that is done may look done: a moment after the user is back from another window, to see it advance. */
export function useAdvanceInView(isDone: boolean): boolean {
  const [hasAdvanced, setHasAdvanced] = useState(isDone);
  useEffect(() => {
    if (!isDone) return setHasAdvanced(false);
    let timer: ReturnType<typeof setTimeout> | undefined;
    function schedule(): void {
      clearTimeout(timer);
      if (isInView()) timer = setTimeout(() => isInView() && setHasAdvanced(true), DELAY);
    }
    schedule();
    document.addEventListener("visibilitychange", schedule);
    window.addEventListener("focus", schedule);
    return () => {
      clearTimeout(timer);
      document.removeEventListener("visibilitychange", schedule);
      window.removeEventListener("focus", schedule);
    };
  }, [isDone]);
  return hasAdvanced;
}
