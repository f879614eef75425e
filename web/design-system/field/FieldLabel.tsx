/*
 * Wraps small text in a native label. Other label props pass through, among them `htmlFor`, which
 * must match the control's id for a click on the text to reach it.
 */
import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import styles from "./Field.module.css";

interface FieldLabelProps extends ComponentPropsWithRef<"label"> {
  bold?: boolean;
}

export function FieldLabel({ bold = false, className, children, ...others }: FieldLabelProps) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: it names its control through `htmlFor`.
    <label {...others} className={classNames(styles["field-label"], className)}>
      <Text size="sm" bold={bold}>
        {children}
      </Text>
    </label>
  );
}
