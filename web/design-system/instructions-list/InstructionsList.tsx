/*
 * Renders steps as an ordered list that draws its own numbers, counted from 1. Those numbers are
 * hidden from assistive technology, as the list itself already conveys the order. A step can be
 * any React node.
 */
import type { ReactNode } from "react";
import { Text } from "../text/Text";
import styles from "./InstructionsList.module.css";

export function InstructionsList({ steps }: { steps: ReactNode[] }) {
  return (
    <ol className={styles["instructions-list"]}>
      {steps.map((step, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a step is identified by its position.
        <Text as="li" key={at} className={styles["instructions-list__step"]}>
          <Text bold aria-hidden="true" className={styles["instructions-list__number"]}>
            {at + 1}.
          </Text>
          <div className={styles["instructions-list__content"]}>{step}</div>
        </Text>
      ))}
    </ol>
  );
}
