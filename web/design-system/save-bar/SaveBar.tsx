import { useState } from "react";
import { Button } from "../button/Button";
import { FloatingPanel } from "../floating-panel/FloatingPanel";
import { createFocusBack } from "../focus/focus-return";
import styles from "./SaveBar.module.css";

interface SaveBarProps {
  /** The bar shows while there is something to save. */
  isDirty: boolean;
  isProcessing?: boolean;
  disabled?: boolean;
  onCancel: () => void;
  /** Without it, the button submits the form around the bar. */
  onSubmit?: () => void;
  submitLabel?: string;
  cancelLabel?: string;
  ariaLabel?: string;
}

/** Slides in while a form has changes. Its container must be positioned and hide its overflow. */
export function SaveBar({
  isDirty,
  isProcessing = false,
  disabled = false,
  onCancel,
  onSubmit,
  submitLabel = "Save changes",
  cancelLabel = "Cancel",
  ariaLabel = "Unsaved changes",
}: SaveBarProps) {
  const [goBack] = useState(createFocusBack);
  return (
    <FloatingPanel
      // Not a dialog: the form and its shortcuts stay usable.
      role="region"
      ariaLabel={ariaLabel}
      isVisible={isDirty}
      className={styles["save-bar"]}
      onFocus={goBack}
    >
      <div className={styles["save-bar__actions"]}>
        <Button kind="secondary" disabled={isProcessing} onClick={onCancel}>
          {cancelLabel}
        </Button>
        <Button
          kind="primary"
          type={onSubmit ? "button" : "submit"}
          disabled={disabled}
          loading={isProcessing}
          onClick={onSubmit}
        >
          {submitLabel}
        </Button>
      </div>
    </FloatingPanel>
  );
}
