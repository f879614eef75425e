import { type ReactNode, useCallback, useState } from "react";
import { classNames } from "../class-names";
import { sharedResizeObserver } from "../floating/shared-resize-observer";
import styles from "./Field.module.css";
import { FieldDescription } from "./FieldDescription";
import { FieldError } from "./FieldError";
import { FieldLabel } from "./FieldLabel";

/** The props that every field control accepts for its label, description and error. */
export interface FieldFrameProps {
  labelText?: ReactNode;
  boldLabel?: boolean;
  /** Right after the label, mostly an info icon. */
  labelAdornment?: ReactNode;
  /** At the end of the label's row, mostly a counter. */
  labelRightNode?: ReactNode;
  description?: ReactNode;
  errorMessage?: ReactNode;
  /** Places the label beside the control. */
  inline?: boolean;
  addMarginBottom?: boolean;
  readOnly?: boolean;
}

interface FormFieldWrapperProps extends FieldFrameProps {
  labelFor?: string;
  isEmpty?: boolean;
  className?: string;
  children: ReactNode;
}

/** The element that holds a control's description and error, for the control's `aria-describedby`. */
export const fieldNotesId = (controlId: string) => `${controlId}-notes`;

/** The frame of one field: label, control, error and description. */
export function FormFieldWrapper({
  labelText,
  labelFor,
  boldLabel,
  labelAdornment,
  labelRightNode,
  description,
  errorMessage,
  inline = false,
  addMarginBottom = false,
  readOnly = false,
  isEmpty = false,
  className,
  children,
}: FormFieldWrapperProps) {
  return (
    <div
      data-empty={(readOnly && isEmpty) || undefined}
      className={classNames(
        styles["form-field"],
        inline && styles["form-field--inline"],
        addMarginBottom && styles["form-field--margin-bottom"],
        readOnly && styles["form-field--read-only"],
        className,
      )}
    >
      {(labelText || labelAdornment || labelRightNode) && (
        <div className={styles["form-field__label-row"]}>
          {labelText && (
            <FieldLabel htmlFor={labelFor} bold={boldLabel}>
              {labelText}
            </FieldLabel>
          )}
          {labelAdornment && <div className={styles["form-field__adornment"]}>{labelAdornment}</div>}
          {labelRightNode && <div className={styles["form-field__right-node"]}>{labelRightNode}</div>}
        </div>
      )}
      <div className={styles["form-field__control"]}>
        {children}
        <Notes id={labelFor && fieldNotesId(labelFor)}>
          {errorMessage && (
            <div key="error" className={styles["form-field__note"]}>
              <FieldError>{errorMessage}</FieldError>
            </div>
          )}
          {description && (
            <div key="description" className={styles["form-field__note"]}>
              <FieldDescription as="div">{description}</FieldDescription>
            </div>
          )}
        </Notes>
      </div>
    </div>
  );
}

/** Animates its height, so that a form doesn't jump when an error appears or disappears. */
function Notes({ id, children }: { id?: string; children: ReactNode }) {
  // No height until measured, so that initial content doesn't animate in.
  const [height, setHeight] = useState<number>();
  const measure = useCallback(
    (element: HTMLElement | null) => sharedResizeObserver.observe(element, (content) => setHeight(content.height)),
    [],
  );
  return (
    <div className={styles["form-field__notes"]} style={{ height }}>
      <div ref={measure} id={id}>
        {children}
      </div>
    </div>
  );
}
