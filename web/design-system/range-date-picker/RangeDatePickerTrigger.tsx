/*
 * Wraps the trigger's content and takes on the button role, a tab stop and a label if nothing
 * tabbable is found in it.
 */
import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { getTabbable } from "../focus/tabbable";
import styles from "./RangeDatePicker.module.css";

/** Acts as a button itself when its content isn't focusable. */
export function RangeDatePickerTrigger({ children }: { children: ReactNode }) {
  const box = useRef<HTMLDivElement>(null);
  const [isButton, setIsButton] = useState(false);
  // Without a dependency list this measures again after each render, before paint; an unchanged
  // result causes no further update.
  useLayoutEffect(() => setIsButton(getTabbable(box.current).length === 0));
  return (
    <div
      ref={box}
      className={styles["range-date-picker__trigger"]}
      {...(isButton && { role: "button", tabIndex: 0, "aria-label": "Select date range" })}
    >
      {children}
    </div>
  );
}
