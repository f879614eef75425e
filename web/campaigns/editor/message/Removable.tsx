import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Close } from "@/icons/lib/Close";
import styles from "./MessageEditor.module.css";

interface RemovableProps {
  /** Names the remove button. */
  label: string;
  onRemove: () => void;
  children: ReactNode;
}

/** Puts a remove button on the corner of a message element, shown on hover and focus. */
export function Removable({ label, onRemove, children }: RemovableProps) {
  return (
    <div className={styles.removable}>
      {children}
      <button type="button" className={styles.remove} aria-label={label} title={label} onClick={onRemove}>
        <Icon source={Close} size="xsmall" />
      </button>
    </div>
  );
}
