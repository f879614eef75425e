/*
 * Lays out an optional icon, a heading, text and optional actions for use inside a dialog box. The
 * heading's id comes from `useDialogTitle`, which also reports it to the surrounding `ModalBase`,
 * so the dialog can get its accessible name without the caller passing an id.
 */
import type { ReactElement, ReactNode } from "react";
import { classNames } from "../class-names";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import styles from "./Modal.module.css";
import { useDialogTitle } from "./use-dialog-title";

interface ModalActionContentProps {
  title: ReactNode;
  icon?: ReactElement;
  children?: ReactNode;
  actions?: ReactNode;
  className?: string;
  contentClassName?: string;
}

/** The body of a dialog that asks for a decision. */
export function ModalActionContent({
  title,
  icon,
  children,
  actions,
  className,
  contentClassName,
}: ModalActionContentProps) {
  // Names the dialog if it has no `aria-label` or `aria-labelledby`; without a dialog around it,
  // the report goes to `noop`.
  const titleId = useDialogTitle();

  return (
    <div className={classNames(styles["modal-action-content"], className)}>
      {icon && <div className={styles["modal-action-content__icon"]}>{icon}</div>}
      <div className={classNames(styles["modal-action-content__text"], contentClassName)}>
        <Heading as="h2" id={titleId} className={styles["modal-action-content__title"]}>
          {title}
        </Heading>
        <Text as="div">{children}</Text>
      </div>
      {actions && <div className={styles["modal-action-content__actions"]}>{actions}</div>}
    </div>
  );
}
