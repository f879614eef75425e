import type { ComponentPropsWithRef, ReactNode } from "react";
import { classNames } from "../class-names";
import styles from "./Field.module.css";
import { FieldDescription } from "./FieldDescription";
import { FieldError } from "./FieldError";

interface FieldGroupProps extends ComponentPropsWithRef<"div"> {
  description?: ReactNode;
  error?: ReactNode;
  inline?: boolean;
  /** The controls share the whole width. */
  stretch?: boolean;
}

/** Controls that belong together, with one error line and description for all of them. */
export function FieldGroup({
  description,
  error,
  inline = false,
  stretch = false,
  className,
  children,
  ...others
}: FieldGroupProps) {
  return (
    <div
      {...others}
      className={classNames(
        styles["field-group"],
        inline && styles["field-group--inline"],
        stretch && styles["field-group--stretched"],
        className,
      )}
    >
      {children}
      {error && <FieldError>{error}</FieldError>}
      {description && <FieldDescription>{description}</FieldDescription>}
    </div>
  );
}
