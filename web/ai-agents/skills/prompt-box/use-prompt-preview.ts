/*
 * Delays showing and hiding a prompt so that it doesn't flicker as the pointer crosses the chips.
 * All steps share one timer, so the newest call cancels what the one before had planned. A preview
 * is shown, then marked as leaving, then removed.
 */
import { useCallback, useEffect, useRef, useState } from "react";
import { DurationToken } from "@/design-system/tokens/design-tokens";
import { useMilliseconds } from "@/design-system/tokens/use-milliseconds";

const HOVER_DELAY = 150;
const LEAVE_DELAY = 140;

interface Preview {
  prompt: string;
  isLeaving: boolean;
}

/** The suggestion that the pointer or the focus is on. Moving on to the next one doesn't hide it in between. */
export function usePromptPreview() {
  const [preview, setPreview] = useState<Preview | null>(null);
  const leavingTime = useMilliseconds(DurationToken.Fast1);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const schedule = useCallback((step: () => void, delay: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(step, delay);
  }, []);
  useEffect(() => () => clearTimeout(timer.current), []);

  return {
    preview,
    hover(prompt: string) {
      // Brings back a preview that is on its way out, so the old prompt stays until the new one
      // replaces it after the delay.
      setPreview((current) => (current?.isLeaving ? { ...current, isLeaving: false } : current));
      schedule(
        () => setPreview((current) => (current?.prompt === prompt ? current : { prompt, isLeaving: false })),
        HOVER_DELAY,
      );
    },
    leave() {
      schedule(() => {
        setPreview((current) => current && { ...current, isLeaving: true });
        // The timer is free again here, since its callback is running. A hover during this time
        // still cancels the removal.
        schedule(() => setPreview(null), leavingTime);
      }, LEAVE_DELAY);
    },
    clear() {
      clearTimeout(timer.current);
      setPreview(null);
    },
  };
}
