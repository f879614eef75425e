/*
 * Small layout pieces for the instruction steps of the flow: a card around a numbered list, a step
 * with a button that opens another place, and a row for the buttons below. They keep no state.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { InstructionsList } from "@/design-system/instructions-list/InstructionsList";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import styles from "./Flow.module.css";

export function InstructionsCard({ steps }: { steps: ReactNode[] }) {
  return (
    <div className={styles.card}>
      <InstructionsList steps={steps} />
    </div>
  );
}

/** An instruction with the button that opens the place where it is carried out. */
export function ExternalStep({ label, onOpen, children }: { label: string; onOpen: () => void; children: ReactNode }) {
  // The click handler is wrapped so that onOpen is called without the click event.
  return (
    <div className={styles.instruction}>
      <span>{children}</span>
      <Button size="sm" icon={OpenInNew} iconPosition="right" onClick={() => onOpen()}>
        {label}
      </Button>
    </div>
  );
}

export function StepActions({ children }: { children: ReactNode }) {
  return <div className={styles.row}>{children}</div>;
}
