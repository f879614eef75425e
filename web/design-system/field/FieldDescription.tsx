/*
 * Small text whose `size` the caller's props can override, while their `className` is added to the
 * field's own class.
 */
import type { ElementType } from "react";
import { classNames } from "../class-names";
import { Text, type TextProps } from "../text/Text";
import styles from "./Field.module.css";

/** The helper text of a field. */
export function FieldDescription<Element extends ElementType = "span">(props: TextProps<Element>) {
  return (
    <Text<ElementType> size="sm" {...props} className={classNames(styles["field-description"], props.className)} />
  );
}
