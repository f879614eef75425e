import type { ReactNode } from "react";
import { classNames } from "../class-names";
import { isContainerClick } from "../interaction/use-interactive";
import { RadioButton } from "../radio-button/RadioButton";
import styles from "./OptionCard.module.css";

interface OptionCardProps {
  /** The name of the radio group. */
  name: string;
  label: ReactNode;
  description?: ReactNode;
  selected: boolean;
  disabled?: boolean;
  /** Above the label, from edge to edge. */
  media?: ReactNode;
  /** At the end of the label's row. */
  rightNode?: ReactNode;
  onSelect: () => void;
  "data-testid"?: string;
  children?: ReactNode;
}

/** One of several choices. Unlike `SelectableCard` it may hold controls, whose clicks don't select it. */
export function OptionCard({
  name,
  label,
  description,
  selected,
  disabled = false,
  media,
  rightNode,
  onSelect,
  children,
  ...box
}: OptionCardProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the radio button does the same for the keyboard.
    // biome-ignore lint/a11y/useKeyWithClickEvents: as above.
    <div
      {...box}
      className={classNames(styles.card, selected && styles["card--selected"], disabled && styles["card--disabled"])}
      onClick={(event) => !disabled && !selected && isContainerClick(event) && onSelect()}
    >
      {media}
      <div className={styles.header}>
        <RadioButton {...{ name, description, disabled }} checked={selected} onChange={() => onSelect()}>
          <span className={styles.label}>{label}</span>
        </RadioButton>
        {rightNode}
      </div>
      {children && <div className={styles.body}>{children}</div>}
    </div>
  );
}
