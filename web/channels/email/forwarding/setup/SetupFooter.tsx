import type { ReactNode } from "react";
import { Stepper } from "@/design-system/steps/Stepper";
import styles from "./Setup.module.css";

/** The buttons of a set-up step. `step` counts from 1; an edit has none. */
export function SetupFooter({ step, children }: { step?: number; children: ReactNode }) {
  return (
    <div className={styles.footer}>
      {step && <Stepper activeStep={step} steps={3} className={styles.stepper} />}
      {children}
    </div>
  );
}
