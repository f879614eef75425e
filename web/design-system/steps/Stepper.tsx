/*
 * Draws a counter such as "2/3" and a list with one item per step. Both numbers are first rounded
 * and brought into range, and the counter, labels and styles are derived from the results. The
 * list items have no text, so their state is told through `aria-label` and `aria-current`.
 */
import { clamp, range } from "es-toolkit";
import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import styles from "./Stepper.module.css";

interface StepperProps extends ComponentPropsWithRef<"div"> {
  /** Counted from 1. */
  activeStep: number;
  steps: number;
  "data-testid"?: string;
}

/**
 * Tells the current step from completed ones, whereas the styles below put both in one group.
 */
function describeStep(step: number, current: number) {
  if (step === current) return "current";
  return step < current ? "completed" : "upcoming";
}

/** Shows how far the user has come in a sequence of steps. */
export function Stepper({ activeStep, steps, className, "data-testid": testId = "stepper", ...others }: StepperProps) {
  // There is at least one step, so 0 steps read "1/1".
  const total = Math.max(1, Math.round(steps));
  // Step 1.6 of 3 becomes 2, and step 5 of 2 becomes 2.
  const current = clamp(Math.round(activeStep), 1, total);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for controls.
    <div
      role="group"
      aria-label="Stepper"
      {...others}
      data-testid={testId}
      className={classNames(styles.stepper, className)}
    >
      <Text size="sm" semiBold className={styles.stepper__counter}>{`${current}/${total}`}</Text>
      <ol data-testid={`${testId}-container`} className={styles.stepper__steps}>
        {range(1, total + 1).map((step) => (
          <li
            key={step}
            aria-current={step === current ? "step" : undefined}
            aria-label={`Step ${step} ${describeStep(step, current)}`}
            className={classNames(
              styles.stepper__step,
              step <= current ? styles["stepper__step--completed"] : styles["stepper__step--active"],
            )}
          />
        ))}
      </ol>
    </div>
  );
}
