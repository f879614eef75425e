/*
 * Shows a message with an alert icon. It renders even for empty children, so the caller decides
 * whether there is an error.
 */
import type { ReactNode } from "react";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import styles from "./Field.module.css";

export function FieldError({ children }: { children: ReactNode }) {
  return (
    <Text as="div" size="sm" className={styles["field-error"]}>
      <Icon source={AlertCircle} size="small" className={styles["field-error__icon"]} />
      <span>{children}</span>
    </Text>
  );
}
