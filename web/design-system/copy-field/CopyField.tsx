/*
 * Puts a value into a disabled input and a `CopyButton` beside it, with an optional label above
 * and a description below. The field has one accessible name at a time: the visible label tied to
 * it by id, or the same text as `aria-label` when the label is hidden.
 */
import { type ReactNode, useId } from "react";
import { CopyButton } from "../copy-button/CopyButton";
import { FieldDescription } from "../field/FieldDescription";
import { FieldLabel } from "../field/FieldLabel";
import { Input } from "../input/Input";
import { DesignToken } from "../tokens/design-tokens";
import styles from "./CopyField.module.css";

interface CopyFieldProps {
  value: string;
  label: string;
  boldLabel?: boolean;
  /**
   * Sits in the label's row, so `hideLabel` removes it too.
   */
  labelAdornment?: ReactNode;
  /** The label only names the field for assistive technology. */
  hideLabel?: boolean;
  description?: ReactNode;
  hideCopyButton?: boolean;
  /**
   * Despite its name it isn't called on the click itself: it is passed on as `onCopy`, which runs
   * only after a successful copy.
   */
  onCopyClick?: () => void;
}

/** A read-only field with a copy button. */
export function CopyField({
  value,
  label,
  boldLabel = false,
  labelAdornment,
  hideLabel = false,
  description,
  hideCopyButton = false,
  onCopyClick,
}: CopyFieldProps) {
  // `useId` keeps the link between label and input unique when several fields are on a page.
  const id = useId();
  return (
    <div className={styles["copy-field"]}>
      {!hideLabel && (
        <div className={styles["copy-field__label"]}>
          <FieldLabel htmlFor={id} bold={boldLabel}>
            {label}
          </FieldLabel>
          {labelAdornment}
        </div>
      )}
      <div className={styles["copy-field__row"]}>
        <Input
          id={id}
          value={value}
          disabled
          aria-label={hideLabel ? label : undefined}
          className={styles["copy-field__value"]}
        />
        {!hideCopyButton && (
          <CopyButton
            value={value}
            size="md"
            kind="secondary"
            label="Copy"
            copiedLabel="Copied"
            copiedIconColor={DesignToken.ContentBasicPositive}
            className={styles["copy-field__button"]}
            onCopy={onCopyClick}
          />
        )}
      </div>
      {description && <FieldDescription as="div">{description}</FieldDescription>}
    </div>
  );
}
