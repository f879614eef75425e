import { type ReactNode, useLayoutEffect, useRef } from "react";
import { isFocusFree } from "@/design-system/focus/focus-return";
import styles from "./Sms.module.css";

/** The button that opened a step is gone with the previous one, so each new step takes the focus and starts at its top. */
export function StepContent({ step, children }: { step: string; children: ReactNode }) {
  const ref = useRef<HTMLDivElement>(null);
  const shownStep = useRef(step);
  useLayoutEffect(() => {
    if (shownStep.current === step && !isFocusFree()) return;
    shownStep.current = step;
    ref.current?.focus({ preventScroll: true });
    ref.current?.scrollIntoView({ block: "start" });
  }, [step]);
  return (
    <div ref={ref} tabIndex={-1} className={styles.step}>
      {children}
    </div>
  );
}
