import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import styles from "./Collapsible.module.css";

interface CollapsibleProps extends Omit<ComponentPropsWithRef<"div">, "className" | "inert"> {
  isOpen: boolean;
}

/** Opens and closes its content smoothly. While closed, the content can't be reached with the keyboard. */
export function Collapsible({ isOpen, children, ...region }: CollapsibleProps) {
  return (
    <div {...region} inert={!isOpen} className={classNames(styles.collapsible, isOpen && styles["collapsible--open"])}>
      <div className={styles.collapsible__content}>{children}</div>
    </div>
  );
}
