import type { ComponentPropsWithRef, Ref } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./ProfileField.module.css";

interface ProfileFieldProps extends ComponentPropsWithRef<"div"> {
  /** The name of the button. */
  label: string;
  disabled: boolean;
  isEditing: boolean;
  onEdit: () => void;
  buttonRef: Ref<HTMLButtonElement>;
}

/** A field that turns into its editor. A button covers it; controls that are positioned stay above the button. */
export const ProfileField = ({
  label,
  disabled,
  isEditing,
  onEdit,
  buttonRef,
  className,
  children,
  ...box
}: ProfileFieldProps) => (
  <div {...box} className={classNames(styles.field, disabled && styles["field--disabled"], className)}>
    {!isEditing && (
      <button
        ref={buttonRef}
        type="button"
        aria-label={label}
        disabled={disabled}
        className={styles.cover}
        onClick={onEdit}
      />
    )}
    {children}
  </div>
);
