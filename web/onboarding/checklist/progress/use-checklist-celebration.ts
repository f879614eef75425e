import { useCallback, useEffect, useRef, useState } from "react";
import { useTimerSlot } from "@/foundation/react/use-timer-slot";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import { useConfetti } from "../../celebration/use-confetti";

const DURATION = 1200;
/** The pill is at the top of the window, so the confetti falls. */
const VISUALS = { angle: 270, ticks: 60 };

const COLORS = {
  light: ["#06f", "#00893c", "#9146ff", "#f3c600", "#ee0007"],
  dark: ["#328dff", "#00a449", "#a372ff", "#f3c600", "#ff4c4d"],
};

/** Celebrates with confetti from an element, and tells how long it may look festive itself. */
export function useChecklistCelebration() {
  const confettiOriginRef = useRef<HTMLDivElement>(null);
  const [isCelebrating, setIsCelebrating] = useState(false);
  const { displayConfetti } = useConfetti();
  const theme = useEffectiveTheme();
  const end = useTimerSlot();

  const celebrate = useCallback(() => {
    setIsCelebrating(true);
    void displayConfetti(confettiOriginRef, { duration: DURATION, colors: [...COLORS[theme]], visuals: VISUALS });
    end.set(() => setIsCelebrating(false), DURATION);
  }, [displayConfetti, theme, end]);

  return { confettiOriginRef, isCelebrating, celebrate };
}

/** Celebrates whenever the workspace has come further than at the last render. */
export function useCelebrateProgress(progress: number, celebrate: () => void): void {
  const lastProgress = useRef(progress);
  useEffect(() => {
    const hasAdvanced = progress > lastProgress.current;
    lastProgress.current = progress;
    if (hasAdvanced) celebrate();
  }, [progress, celebrate]);
}
